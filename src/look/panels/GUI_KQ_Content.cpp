#include "look/panels/GUI_KQ_Content.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/util/UtilsColor.h"

#include <numbers>

constexpr double TopToBottom = std::numbers::pi / 2;

StyleGUI_KQ_Content::StyleGUI_KQ_Content()
    : colorGradDescrBG{.aColor = {UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT}, .aAlpha = {1}, .aRatio = {0}}
{}

ColorGradientDescriptor StyleGUI_KQ_Content::colorGradDescrAlpha()
{
    if (Settings::ALPHA_ON())
        return {{UtilsColor::COLOR_INFOCONTAINER_TITLEBAR}, {0.3}, {0}};
    return {{0xCFCFCF}, {1}, {0}};
}

ColorGradientDescriptor StyleGUI_KQ_Content::colorGradDescrLightDark()
{
    return {{0xFBFBFB, 0xE8E8E8, 0xCDCDCD}, {1, 1, 1}, {0, 120, 255}, TopToBottom};
}

ColorGradientDescriptor StyleGUI_KQ_Content::colorGradienBGSelected()
{
    return {{0xCFCFCF, 0xEDEDED}, {1, 1}, {0, 255}, TopToBottom};
}

GlowFilter StyleGUI_KQ_Content::glowFilterBG()
{
    return {.color = 0x000000, .alpha = 0.2, .blurX = 12, .blurY = 12, .strength = 2, .quality = 2, .inner = true};
}

void GUI_KQ_Content::init()
{
    constexpr double Radius = 2;
    GUIContent::init();
    styleGUIContent()->rounding.setAll(Radius);
}

void GUI_KQ_Content::drawBackground()
{
    const StyleGUI_KQ_Content& style = *_styleGUI_KQ_Content;
    // The base has cleared the background, but does not know the outline.
    if (_shOutline)
        _shOutline->graphics().clear();
    if (!style.bDrawBackground)
        return;
    // The background reaches under the outline, so that there is no gap between them.
    const double t = style.lineStyleDescrOutline.nThickness;
    Pen(getBGContainer())
        .drawRoundRect(-t / 4, -t / 4, _width + t / 2, _height + t / 2, styleGUIContent()->rounding,
                       style.colorGradDescrBG);
    if (style.bDrawOutline)
        drawOutline();
    if (Settings::FILTER_ON() && style.dropShadowInner)
        getBGContainer()->filters({*style.dropShadowInner});
    if (Settings::ALPHA_ON())
        getBGContainer()->alpha(style.nAlphaBG);
}

void GUI_KQ_Content::drawOutline()
{
    if (!_shOutline) {
        _shOutline = ShapePool::getShape(getContent());
        getContent()->childIndex(_shOutline, getContent()->childIndex(getBGContainer()) + 1);
    }
    const double t = _styleGUI_KQ_Content->lineStyleDescrOutline.nThickness;
    Pen pen(_shOutline);
    pen.lineStyle(_styleGUI_KQ_Content->lineStyleDescrOutline);
    pen.drawRoundRect(-t / 2, -t / 2, _width + t, _height + t, styleGUIContent()->rounding);
}
