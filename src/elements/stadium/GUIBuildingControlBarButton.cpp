#include "elements/stadium/GUIBuildingControlBarButton.h"

#include "core/util/UtilsColor.h"

#include <numbers>

ColorGradientDescriptor GUIBuildingControlBarButton::gradientBlue(double nAlpha)
{
    return {{0x346AA4, 0x3A76B8, 0x2A5F98}, {nAlpha, nAlpha, nAlpha}, {0, 5, 255}, std::numbers::pi / 2};
}

void GUIBuildingControlBarButton::init()
{
    GUI_KQ_Button::init();
    styleGUI_KQ_Button()->lineStyleDescrOutline.nColor = 0x265588;
    styleGUI_KQ_Button()->colorGradDescrBG = gradientBlue();
    styleGUIButtonBehavior()->nAlphaDisabled = 1;
    styleGUIButton()->styleGUIImage->tint(UtilsColor::COLOR_WHITE);
}

void GUIBuildingControlBarButton::disable(const QString& sTooltipDisabled)
{
    showPale(true);
    GUI_KQ_Button::disable(sTooltipDisabled);
    // A tap on it must reach neither its neighbours' rims nor the map, which would close the bar.
    mouseEnabled(true);
}

void GUIBuildingControlBarButton::enable()
{
    // The base calls this while it builds the button, before there is a background.
    if (getBackground())
        showPale(false);
    GUI_KQ_Button::enable();
}

void GUIBuildingControlBarButton::showPale(bool bPale)
{
    constexpr double Share = 0.4, IconAlpha = 0.5;
    getBackground()->colorTransform(bPale ? tint(UtilsColor::COLOR_WHITE, Share) : ColorTransform());
    if (imgIcon())
        imgIcon()->alpha(bPale ? IconAlpha : 1);
}
