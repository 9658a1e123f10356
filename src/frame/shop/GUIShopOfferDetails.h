#pragma once

#include "frame/shop/GUIShopItemDetails.h"
#include "frame/shop/ShopPurchase.h"

#include <optional>

class DecisionEvent;
class GUIContextLoadingFeedback;
class GUISpendStarsButton;

// What is sold for stars, in the words of its panel.
struct ShopOffer {
    QString sHeadline;
    // Marked up.
    QString sText;
    qint64 nPrice = 0;
    // Struck out beside it, unless it is the same.
    qint64 nOldPrice = 0;
    // What the player reads while he buys it.
    QString sFeedback;
    std::function<ShopOrder()> order;
    // Why he can't buy it now, if so; an empty text says nothing.
    std::function<std::optional<QString>()> obstacle = {};
};

class GUIShopOfferDetails : public GUIShopItemDetails {
public:
    using GUIShopItemDetails::GUIShopItemDetails;

    void showOffer(const ShopOffer& offer);

protected:
    void build() override;
    Ref<GUIStarsButton> makeButton(Sprite* spParent) override;
    virtual void pay(const ShopOffer& offer);

private:
    void onDecision(const DecisionEvent& event);
    void onBought(const Ref<DataVect>& records);
    void onPurchase();

    GUISpendStarsButton* button() const;
    std::optional<QString> obstacle() const;

    std::optional<ShopOffer> _offer;
    bool _bIsUsedUp = false;
    Weak<GUIContextLoadingFeedback> _feedback;
};
