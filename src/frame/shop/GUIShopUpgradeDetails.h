#pragma once

#include "frame/shop/GUIShopOfferDetails.h"

class Data_upgrade_offer;
class GUICheckBoxVisibility;
class GUIStatusBar;

// The details of an upgrade, which the club buys for a year, extends, and shows on its grounds or hides.
class GUIShopUpgradeDetails : public GUIShopOfferDetails {
public:
    using GUIShopOfferDetails::GUIShopOfferDetails;

    void setData(const Ref<Data_upgrade_offer>& offer);

protected:
    void build() override;
    // Leaves room below the text for the duration, the box and the bar.
    double nTextHeight() const override { return 76; }
    // Buys or extends the upgrade by the ArenaController, as the stadium does.
    void pay(const ShopOffer& offer) override;

private:
    void showState();
    void onCheckBox();
    void onVisibilityAnswer();

    Ref<Data_upgrade_offer> _offer;
    Ref<GUIText> _txtDuration;
    Ref<GUICheckBoxVisibility> _cbVisible;
    Ref<GUIStatusBar> _statusBar;
};
