#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "frame/cardDeck/GUICardDetailView.h"

class DecisionEvent;
class GUIShopItemPrice;
class GUISpendStarsButton;

// Sells a card of which the club has none left: alone, or at a lower price together with a pack.
class GUICardPurchaseView : public GUICardDetailView {
public:
    using GUICardDetailView::GUICardDetailView;

    // The card must be for sale, see UtilsCard::cardShopAvailable().
    void openWithCard(const Ref<Data_card>& card) override;

protected:
    void init() override;
    void build() override;

private:
    void buildBundle();
    Ref<GUIShopItemPrice> addPrice(double x, double y, double w);
    Ref<GUISpendStarsButton> addButton(double x, double y);
    void showPrices();
    void addSign(const QString& sIcon, double x, double y);

    void onDecision(const DecisionEvent& event);
    void onTooFewStars();
    void onAnswered();

    Ref<GUICard> _cardBundle;
    Ref<GUIShopItemPrice> _priceSingle;
    // The bundle's prices: of its card, of its pack, and of both together.
    Ref<GUIShopItemPrice> _priceCard;
    Ref<GUIShopItemPrice> _priceBooster;
    Ref<GUIShopItemPrice> _priceBundle;
    Ref<GUISpendStarsButton> _btnBuySingle;
    Ref<GUISpendStarsButton> _btnBuyBundle;
    PendingWrite _buyCard;
};
