#pragma once

#include "frame/shop/GUIShopItemDetails.h"
#include "frame/shop/ShopPurchase.h"
#include "look/controls/ReadDeal.h"

#include <optional>

class DecisionEvent;
class GUIContextLoadingFeedback;
class GUISpendStarsButton;

// Something that is sold for stars, with the texts of its panel.
struct ShopOffer {
    QString sHeadline;
    // The description, which may hold markup.
    QString sText;
    // Returns the present price.
    ReadDeal::Now deal;
    // The old price, which stands struck out beside the new one unless both are the same.
    qint64 nOldPrice = 0;
    // The text that the player reads while he buys it.
    QString sFeedback;
    // What he reads once he has it, if there is more to say.
    QString sBought = {};
    // Returns the order that buys it.
    std::function<ShopOrder()> order;
    // When the offer ends, on the server's clock; 0 if it does not.
    qint64 nEnd = 0;
    // Returns why the player can't buy it now; std::nullopt if he can. An empty text gives no reason.
    std::function<std::optional<QString>()> obstacle = {};
    // Whether the answer to a purchase tells that it was the last one. For other offers the obstacle does.
    bool bAnswerTellsLast = false;
};

// The details of a ShopOffer. ElementEvent::CHANGE_EVENT tells that the offer has another price now, COMPLETE_EVENT
// that the player has bought it.
class GUIShopOfferDetails : public GUIShopItemDetails {
public:
    using GUIShopItemDetails::GUIShopItemDetails;

    void showOffer(const ShopOffer& offer);
    // Lets nobody buy the offer any more, since the player has had the last one.
    void useUp();

protected:
    void build() override;
    Ref<GUIStarsButton> makeButton(Sprite* spParent) override;
    // Sends the order, after the player has said yes.
    virtual void pay(const ShopOffer& offer);

private:
    void showPrice();
    void onNewPrice();
    // Hears whether the player wants to pay. The button has asked him.
    void onDecision(const DecisionEvent& event);
    void onBought(const Ref<DataVect>& records);
    // Lets the player buy, unless a purchase is running or something is in the way.
    void updateButton();

    GUISpendStarsButton* button() const;
    std::optional<QString> obstacle() const;

    std::optional<ShopOffer> _offer;
    // Whether the player has bought the last one that he can have.
    bool _bIsUsedUp = false;
    // Shows that the purchase is on its way.
    Weak<GUIContextLoadingFeedback> _feedback;
};
