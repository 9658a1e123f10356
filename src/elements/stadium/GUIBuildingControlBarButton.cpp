#include "elements/stadium/GUIBuildingControlBarButton.h"

#include "core/util/UtilsColor.h"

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
}

void GUIBuildingControlBarButton::disable(const QString& sTooltipDisabled)
{
    constexpr double Pale = 0.4, IconAlpha = 0.5;
    getBackground()->colorTransform(tint(UtilsColor::COLOR_WHITE, Pale));
    if (imgIcon())
        imgIcon()->alpha(IconAlpha);
    GUI_KQ_Button::disable(sTooltipDisabled);
}

void GUIBuildingControlBarButton::enable()
{
    getBackground()->colorTransform({});
    if (imgIcon())
        imgIcon()->alpha(1);
    GUI_KQ_Button::enable();
}
