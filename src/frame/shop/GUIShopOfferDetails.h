#pragma once

#include "frame/shop/GUIShopItemDetails.h"
#include "frame/shop/ShopPurchase.h"
#include "look/controls/ReadDeal.h"

#include <optional>

class DecisionEvent;
class GUIContextLoadingFeedback;
class GUISpendStarsButton;
class PanelRead;

// Something that is sold for stars, with the texts of its panel.
struct ShopOffer {
    QString sHeadline;
    // The description, which may hold markup.
    QString sText;
    ReadDeal::Now deal;
    // The old price, which stands struck out beside the new one unless both are the same.
    qint64 nOldPrice = 0;
    // The text that the player reads while he buys it.
    QString sFeedback;
    std::function<ShopOrder()> order;
    // Returns why the player can't buy it now; std::nullopt if he can. An empty text gives no reason.
    std::function<std::optional<QString>()> obstacle = {};
};

// The details of a ShopOffer. ElementEvent::CHANGE_EVENT tells that the offer has another price now, COMPLETE_EVENT
// that the player has bought it.
class GUIShopOfferDetails : public GUIShopItemDetails {
public:
    using GUIShopItemDetails::GUIShopItemDetails;

    // Sets the read by which the offers come. While it asks again, nobody knows whether the price still holds.
    void dependsOn(const PanelRead& offers) { _offers = &offers; }
    void showOffer(const ShopOffer& offer);

protected:
    void build() override;
    Ref<GUIStarsButton> makeButton(Sprite* spParent) override;
    virtual void pay(const ShopOffer& offer);

private:
    void showPrice();
    void onPrice();
    void onDecision(const DecisionEvent& event);
    void onBought(const Ref<DataVect>& records);
    void onPurchase();

    GUISpendStarsButton* button() const;
    std::optional<QString> obstacle() const;

    const PanelRead* _offers = nullptr;
    std::optional<ShopOffer> _offer;
    bool _bIsUsedUp = false;
    Weak<GUIContextLoadingFeedback> _feedback;
};
