#pragma once

#include "core/datas/Data.h"
#include "look/panels/GUISimpleWindow.h"

class GUIShopItemPreview;
class GUIShopOfferDetails;
class GameNotificationEventGlobalShopOffer;
class PanelRead;

// One of the special offers: a card, packs, or a whole bundle. It looks like a window, but is a page of
// GUIShopOffersTab.
class GUIOfferWindow : public GUISimpleWindow {
public:
    static constexpr double WIDTH = 870, HEIGHT = 419;

    using GUISimpleWindow::GUISimpleWindow;

    // Whether the row is one of those offers.
    static bool canShow(const Data& offer);
    // Sets the read by which the offers come. While it is running, nobody can buy: the price may be another one then.
    void sellsNothingDuring(const PanelRead& offers);
    void setData(const Ref<Data>& offer);
    const Ref<Data>& offer() const { return _offer; }
    // Whether the player has bought the offer since it is shown here.
    bool bIsBought() const { return _bIsBought; }
    // Keeps the offer in sight after the last one was bought.
    void useUp();
    // Returns the record of "offerType" and "id" by which news and links name an offer. Two offers may share them, so
    // it also has the "table" of this one.
    static Value linkTo(const Data& offer);
    Value link() const { return linkTo(*_offer); }
    // Whether that link leads to the offer in this window.
    bool isTargetOf(const Value& oLink) const;

protected:
    void init() override;
    void build() override;

private:
    void onGlobalOffer(const GameNotificationEventGlobalShopOffer& event);

    Ref<Data> _offer;
    Ref<GUIShopItemPreview> _preview;
    Ref<GUIShopOfferDetails> _details;
    bool _bIsBought = false;
};
