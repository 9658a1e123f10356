#include "look/controls/GUI_KQ_PageScrollBar.h"

#include <numbers>

void GUI_KQ_PageScrollBar::init()
{
    GUIPageScrollBar::init();
    _height = 16;
}

Ref<StyleGUIPageScrollBar> GUI_KQ_PageScrollBar::createStyle()
{
    // Returns a gradient with a gloss on the upper half.
    const auto glossy = [](const std::vector<Rgb>& aColor) {
        return ColorGradientDescriptor{aColor, {1, 1, 1, 1}, {0, 126, 130, 255}, std::numbers::pi / 2};
    };
    const auto style = GUIPageScrollBar::createStyle();
    style->nWidthLeftRightButtons = 50;
    style->colorGradDescrLeftRightOutline = style->colorGradDescrPaneOutline =
        StyleGUIPageScrollBar::gradientDown(0x747474, 0x747474);
    style->colorGradDescrLeftRight = glossy({0xFFFFFF, 0xE6E7E9, 0xCDD2D6, 0xFFFFFF});
    style->colorGradDescrPaneBG = StyleGUIPageScrollBar::gradientDown(0xDDDEE2, 0xDDDEE2);
    style->nMarginThumb = 1;
    style->colorGradDescrThumbOutline = StyleGUIPageScrollBar::gradientDown(0x93CA00, 0x90CA04);
    style->colorGradDescrThumb = glossy({0x82C200, 0x80B702, 0x72A700, 0x7CB400});
    style->roundingThumb.setAll(0);
    return style;
}
