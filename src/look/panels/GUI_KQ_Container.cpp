#include "look/panels/GUI_KQ_Container.h"

#include "core/drawing/BgPattern.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/text/GUIText.h"
#include "core/util/MathUtils.h"
#include "core/util/UtilsColor.h"
#include "look/panels/Flap.h"

// Takes the place of the base's init(), which sets a larger title.
void GUI_KQ_Container::init()
{
    constexpr double BottomRadius = 7;
    StyleGUIContainer& style = *styleGUIContainer();
    style.rounding = Rounding(0, 0, BottomRadius, BottomRadius);
    style.styleGUITextTitle->nIdFormat = StyleGUIText::STD;
    style.nHeightTitleBar = StyleGUI_KQ_Container::CONTAINER_TITLEBAR_HEIGHT;
}

void GUI_KQ_Container::build()
{
    constexpr double TitleX = 16;
    _shGradientBG = ShapePool::getShape(getContent());
    GUIContainer::build();
    if (!txtTitle())
        return;
    const double nDecoration = _styleGUI_KQ_Container->lineStyleDescrTitleDecorationBar.nThickness;
    // This y holds until the title gets a text: then drawTitleBar() sets its own.
    txtTitle()->move(TitleX, nDecoration + titleY(styleGUIContainer()->nHeightTitleBar - nDecoration) - 1);
}

double GUI_KQ_Container::titleY(double nHeight) const
{
    return GUIText::calcTextCenteredY(nHeight, styleGUIContainer()->styleGUITextTitle->nIdFormat);
}

void GUI_KQ_Container::sliderBackground(bool bShow)
{
    _styleGUI_KQ_Container->bHasSliderBackground = bShow;
    redrawContainerBG();
}

static Fill bodyFill()
{
    if (Settings::PATTERN_ON())
        return BgPattern::getInstance()->getGrid();
    return UtilsColor::COLOR_CONTAINER_DEFAULT_BG;
}

void GUI_KQ_Container::drawBackground()
{
    // Takes away the flap's shadow, which only drawSliderBody() sets.
    if (Settings::FILTER_ON())
        shBG()->filters({});
    _shGradientBG->graphics().clear();
    if (_styleGUI_KQ_Container->bHasSliderBackground)
        drawSliderBody();
    else
        drawBody();
}

void GUI_KQ_Container::drawBody()
{
    // Asks the base for the size of the body, since the container of a derived panel may be smaller.
    const double w = GUIContainer::getContainerWidth(), h = GUIContainer::getContainerHeight(),
                 t = _styleGUI_KQ_Container->nThicknessOutline;
    const double x = _width - w, y = _height - h;
    const Rounding& rounding = styleGUIContainer()->rounding;
    Pen pen(shBG());
    pen.drawRoundRect(x, y, w, h, rounding, _styleGUI_KQ_Container->nColorOutlineBG);
    pen.drawRoundRect(x + t, y + t, w - 2 * t, h - 2 * t, rounding, bodyFill());
}

void GUI_KQ_Container::drawSliderBody()
{
    // The radius of the body's lower corners.
    constexpr double Corner = 9;
    const StyleGUI_KQ_Container& style = *_styleGUI_KQ_Container;
    const Rounding& rounding = styleGUIContainer()->rounding;
    const double w = _width, top = _height - GUIContainer::getContainerHeight() + 1,
                 bottom = _height - style.nHeightControlSection;
    if (Settings::FILTER_ON())
        shBG()->filters({style.dropShadowFilterFlap});

    Pen pen(shBG());
    pen.beginFill(bodyFill());
    pen.moveTo(0, top);
    pen.lineTo(0, bottom - Corner);
    pen.curveTo({Corner, bottom}, {0, bottom});
    pen.lineTo(w - Corner, bottom);
    pen.curveTo({w, bottom - Corner}, {w, bottom});
    pen.lineTo(w, top);
    pen.lineTo(0, top);
    pen.endFill();

    drawFlap(pen, w, bottom, style.colorGradientDescrFlap);
    drawFlapEdge(pen, w, bottom, rounding.nBL);

    Pen(_shGradientBG)
        .drawRoundRect(0, bottom - Corner + 2, w, style.nHeightControlSection + Corner - 2,
                       Rounding(0, 0, rounding.nBL, rounding.nBR), style.colorGradientDescrBackground);
}

// Draws a white bar with a dark block behind the title, and two dark stripes beside the block. All end in the same
// slant. The block takes a fixed share of the width, or as much as a long title needs.
void GUI_KQ_Container::drawTitleBar(KQSprite* spTitle)
{
    constexpr double Share = 0.6, FirstStripe = 17, SecondStripe = 10;
    const StyleGUI_KQ_Container& style = *_styleGUI_KQ_Container;
    const double w = _width, h = styleGUIContainer()->nHeightTitleBar;
    const bool bHigh = h > StyleGUI_KQ_Container::CONTAINER_TITLEBAR_HEIGHT;
    // A slant ends at the lower edge, so far to the right of where it begins at the upper one.
    const double nRun = bHigh ? 20 : 15, nGap = bHigh ? 6 : 5;
    txtTitle()->move(GUIElement::Unset, titleY(h) + 1);

    const double nTextEnd = txtTitle()->textWidth() + txtTitle()->x();
    const bool bLongTitle = !txtTitle()->sText().isEmpty() && nTextEnd > w / 2;
    const double nWanted = MathUtils::round(bLongTitle ? nTextEnd + style.nGapTextToSlant : w * Share);
    // Beyond this end of the block there would be no room for the stripes.
    const double nMost = w - 2 * nGap - FirstStripe - SecondStripe - nRun;
    const double nBlock = std::min(nWanted, nMost);
    const double nFirst = nBlock + nGap, nSecond = nFirst + FirstStripe + nGap;

    Pen pen(spTitle);
    // A title that is too long for its block reaches over the stripes. Then all of the bar is dark, for the letters are
    // white.
    const bool bHasStripes = nTextEnd <= nMost + nRun / 2;
    pen.drawRect(0, 0, w, h, bHasStripes ? style.nColorTitleBarBrightBG : style.nColorTitleBarDarkBG);
    // Draws a dark area with a slanted right side. With nLeftRun its left side is slanted too.
    const auto drawDark = [&](double nLeft, double nRight, double nLeftRun) {
        pen.beginFill(style.nColorTitleBarDarkBG);
        pen.moveTo(nLeft, 0);
        pen.lineTo(nRight, 0);
        pen.lineTo(nRight + nRun, h);
        pen.lineTo(nLeft + nLeftRun, h);
        pen.lineTo(nLeft, 0);
        pen.endFill();
    };
    drawDark(0, nBlock, 0);
    drawDark(nFirst, nFirst + FirstStripe, nRun);
    drawDark(nSecond, nSecond + SecondStripe, nRun);
    pen.drawRect(0, 0, w, h, style.colorGradDescrTitleGlance);

    pen.lineStyle(style.lineStyleDescrTitleDecorationBar, LineCaps::None);
    pen.drawLine(0, 0, w, 0);
    pen.lineStyle(1, style.colorDescrSeperator.nColor, style.colorDescrSeperator.nAlpha, LineCaps::None);
    pen.drawLine(0, h, w, h);
}
