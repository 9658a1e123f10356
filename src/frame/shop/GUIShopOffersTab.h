#pragma once

#include "frame/shop/GUIShopTab.h"
#include "look/controls/PanelRead.h"

class GUIElementScrollList;

// The tab with the special offers, one after another.
class GUIShopOffersTab : public GUIShopTab {
public:
    using GUIShopTab::GUIShopTab;

    // Selects an offer by "offerType" and "id".
    void selectItem(const Value& oData) override;

protected:
    void buildContent() override;

private:
    void read();
    void onOffers(const Ref<DataVect>& records);

    PanelRead _read;
    Ref<GUIElementScrollList> _strip;
    // The offer for which the player was sent here, or at which he was looking before the offers were read anew.
    Value _oAsked;
};
