#pragma once

#include "core/datas/Data.h"
#include "look/panels/GUISimpleWindow.h"

class GUIShopItemPreview;
class GUIShopOfferDetails;
class GameNotificationEventGlobalShopOffer;
class PanelRead;

// A window with one of the special offers: a card, packs, or a whole bundle.
class GUIOfferWindow : public GUISimpleWindow {
public:
    static constexpr double WIDTH = 870, HEIGHT = 419;

    using GUISimpleWindow::GUISimpleWindow;

    static bool canShow(const Data& offer);
    // Sets the read by which the offers come, for GUIShopOfferDetails.
    void dependsOn(const PanelRead& offers);
    void setData(const Ref<Data>& offer);
    // Returns the "offerType" and "id" by which the news name an offer.
    static Value linkTo(const Data& offer);
    Value link() const { return linkTo(*_offer); }
    // Whether links or news with this data mean the offer.
    bool isMeant(const Value& oData) const;

protected:
    void init() override;
    void build() override;

private:
    void onGlobalOffer(const GameNotificationEventGlobalShopOffer& event);

    Ref<Data> _offer;
    Ref<GUIShopItemPreview> _preview;
    Ref<GUIShopOfferDetails> _details;
};
