#pragma once

#include "frame/shop/GUIShopOfferDetails.h"

class Data_v_shop_premium_offer;
class GUIClickTooltip;
class GUI_KQ_Button;

// The details of premium time. It has several advantages, each with a button that explains it. One more button tells
// what comes with this offer.
class GUIShopPremiumDetails : public GUIShopOfferDetails {
public:
    using GUIShopOfferDetails::GUIShopOfferDetails;

    void setData(const Data_v_shop_premium_offer& offer);

protected:
    void build() override;
    // Leaves no room for a text: the buttons stand in its place.
    double nTextHeight() const override { return 0; }

private:
    // Adds a button to the grid, nColumns wide. The places count from 0, row by row.
    Ref<GUI_KQ_Button> addButton(int nPlace, const QString& sIcon, int nColumns = 1);
    // Opens a tooltip at the button.
    void explain(GUI_KQ_Button* button, const QString& sTitle, const QString& sText, bool bHidesByItself = false);

    Ref<GUI_KQ_Button> _btnBonus;
    Ref<GUIClickTooltip> _tooltip;
    // The text about what comes with this offer, for _btnBonus.
    QString _sBonus;
};
