#pragma once

#include "frame/shop/GUIShopTab.h"
#include "look/controls/PanelRead.h"

class GUIElementScrollList;

// The tab with the special offers, one after another.
class GUIShopOffersTab : public GUIShopTab {
public:
    using GUIShopTab::GUIShopTab;

    // Scrolls to an offer, which the link names by "offerType" and "id".
    void selectItem(const Value& oLink) override;

protected:
    void buildContent() override;

private:
    void read();
    void onOffers(const Ref<DataVect>& records);

    PanelRead _read;
    // The offers' windows side by side, one of them in view. The list calls them its tabs.
    Ref<GUIElementScrollList> _strip;
    // The link to the offer for which the player was sent here, or at which he was looking when the offers were read
    // anew.
    Value _oWanted;
};
