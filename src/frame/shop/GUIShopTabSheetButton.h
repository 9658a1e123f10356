#pragma once

#include "look/controls/GUI_KQ_TabSheetButton.h"

class GUITriangleBadge;

// A tab of the shop, whose corner tells that there is an offer.
class GUIShopTabSheetButton : public GUI_KQ_TabSheetButton {
public:
    using GUI_KQ_TabSheetButton::GUI_KQ_TabSheetButton;

    void showOffer(bool bShow);

protected:
    void build() override;

private:
    Ref<GUITriangleBadge> _badge;
};

// Makes the "%" for the upper right corner of something that is nWidth wide. It is hidden at first.
Ref<GUITriangleBadge> makeOfferCorner(Sprite* spParent, double nWidth);
