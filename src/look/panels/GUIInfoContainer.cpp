/*
 * Draws a light panel with an outline, a plain or patterned body and a title bar that may end in
 * teeth. init() sets the title's height and text format, and the drawing methods read the style
 * each time they run. drawBackground() also copies the container's rounding into the style, from
 * where drawTitleBar() takes it. The teeth need two more things: build() brings the title bar in
 * front of the body, and a mask trims them at the panel's side.
 */
#include "look/panels/GUIInfoContainer.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/util/MathUtils.h"

void GUIInfoContainer::init()
{
    constexpr double TitleHeight = 24;
    GUIContainer::init();
    styleGUIContainer()->nHeightTitleBar = TitleHeight;
    styleGUIContainer()->styleGUITextTitle->nIdFormat = StyleGUIText::STD;
}

void GUIInfoContainer::build()
{
    GUIContainer::build();
    // Teeth hang over the body, so the title bar comes in front of it.
    if (_styleGUIInfoContainer->bDrawZigZagTitleBG && getTitleBar())
        getContent()->swapChildren(getTitleBar(), GUIContainer::getContainer());
}

void GUIInfoContainer::drawTitleBar(KQSprite* spTitle)
{
    const StyleGUIInfoContainer& style = *_styleGUIInfoContainer;
    const LineStyleDescriptor& outline = style.lineStyleDescrTitleBarOutline;
    const double t = outline.nThickness, h = styleGUIContainer()->nHeightTitleBar;
    // Only the upper corners are rounded, as the title bar's lower edge meets the body.
    const Rounding rounding(style.roundingContainerBG.nTL, style.roundingContainerBG.nTR, 0, 0);
    Pen pen(spTitle);
    pen.drawRoundRect(0, 0, _width, h, rounding, {outline.nColor, outline.nAlpha});
    // The outline is what remains visible of the box before: with a thickness of 1, a title bar of
    // 321 by 24 gets an inner box of 319 by 22.
    pen.drawRoundRect(t, t, _width - 2 * t, h - 2 * t, rounding, style.colorDescrTitleBarBG);
    if (style.bDrawZigZagTitleBG)
        drawTeeth(spTitle);
}

void GUIInfoContainer::drawTeeth(KQSprite* spTitle)
{
    const StyleGUIInfoContainer& style = *_styleGUIInfoContainer;
    const double nTitleHeight = styleGUIContainer()->nHeightTitleBar;
    const double w = style.nZigZagToothWidth, h = style.nZigZagToothHeight;
    // The mask is made once and kept. Later calls only clear it and draw it again for the current
    // width.
    if (!_shTitleMask) {
        _shTitleMask = ShapePool::getShape(getContent());
        spTitle->mask(_shTitleMask);
    }
    Pen mask(_shTitleMask);
    mask.clear();
    mask.drawRect(0, 0, _width, nTitleHeight + h, 0x000000);
    Pen pen(spTitle);
    // The middle of the teeth. Their upper halves lie on the title bar.
    const double y = nTitleHeight + 2 * style.lineStyleDescrTitleBarOutline.nThickness;
    // A panel 325 wide with teeth of 8 gets 41 of them, since 40.6 is rounded up. They reach to
    // 328, and the mask cuts off the last 3.
    for (int i = 0; i < MathUtils::round(_width / w); ++i)
        pen.drawTriangle(w * (i + 0.5), y, w, h, 180, UtilsColor::COLOR_INFOCONTAINER_TITLEBAR);
}

void GUIInfoContainer::drawBackground()
{
    StyleGUIInfoContainer& style = *_styleGUIInfoContainer;
    const Rounding& rounding = styleGUIContainer()->rounding;
    style.roundingContainerBG = rounding;
    Pen pen(shBG());
    if (style.bDrawThickOutline) {
        // These two lines change the style itself, so the outline's colour and the missing shadow
        // also hold for later drawing.
        style.colorGradDescrOutline.aColor = {style.colorOutlineDesc.nColor};
        style.bDropShadow = false;
        pen.lineStyle(style.colorOutlineDesc);
    }
    pen.drawRoundRect(0, 0, _width, _height, rounding, style.colorGradDescrOutline);
    // Ends the heavy line, or the body's box below would be outlined with it as well.
    pen.lineStyle();
    const double t = style.lineStyleDescrOutline.nThickness;
    const bool bPattern = style.bDrawPattern && Settings::PATTERN_ON();
    pen.drawRoundRect(t, t, _width - 2 * t, _height - 2 * t, rounding,
                      bPattern ? Fill(BgPattern::getInstance()->getGrid(style.nBackgroundFillMeshSize))
                               : Fill(style.nBackgroundColor));

    // The filters lie on the background alone, which has the panel's outline: so the picture of the shadow stays while
    // the content changes.
    if (style.bDropShadow)
        shBG()->filters({style.dropShadowFilter});
    else if (style.bInnerGlow && Settings::FILTER_ON())
        shBG()->filters({style.glowFilterBG});
    else
        shBG()->filters({});
}
