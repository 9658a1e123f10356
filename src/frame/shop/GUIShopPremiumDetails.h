#pragma once

#include "frame/shop/GUIShopOfferDetails.h"

class Data_v_shop_premium_offer;
class GUIClickTooltip;
class GUI_KQ_Button;

// The details of premium time. A button for each of its advantages explains it, and one more tells what comes with this
// offer.
class GUIShopPremiumDetails : public GUIShopOfferDetails {
public:
    using GUIShopOfferDetails::GUIShopOfferDetails;

    void setData(const Data_v_shop_premium_offer& offer);

protected:
    void build() override;
    // Leaves no room for a text: the buttons stand in its place.
    double nTextHeight() const override { return 1; }

private:
    Ref<GUI_KQ_Button> addFeature(int nPlace, const QString& sIcon, int nPlaces = 1);
    void explain(GUI_KQ_Button* button, const QString& sTitle, const QString& sText);

    Ref<GUI_KQ_Button> _btnBonus;
    Ref<GUIClickTooltip> _tooltip;
    QString _sBonus;
};
