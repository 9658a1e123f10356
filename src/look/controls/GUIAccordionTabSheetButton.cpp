#include "look/controls/GUIAccordionTabSheetButton.h"

#include "core/drawing/Pen.h"
#include "core/pools/KQSprite.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "runtime/time/Tween.h"

void GUIAccordionTabSheetButton::build()
{
    _nEndWidth = _width;
    GUI_KQ_TabSheetButton::build();
    highlight(false);
}

double GUIAccordionTabSheetButton::nShrinkedWidth(double nPadding) const
{
    // A tab with a title has the same width whether it shows an icon or its number.
    const double nContent =
        txtLabel() ? GUIText::calcTextWidth(sNumber(), styleGUITabSheetButton()->styleGUIText) : img()->width();
    return nContent + 2 * nPadding;
}

void GUIAccordionTabSheetButton::stretch(double x, double nWidth, double nSeconds)
{
    _nEndWidth = nWidth;
    tween(this, nSeconds,
          {TweenTo::x(x),
           TweenTo::property(&GUIAccordionTabSheetButton::barWidth, &GUIAccordionTabSheetButton::setBarWidth, nWidth)});
}

void GUIAccordionTabSheetButton::highlight(bool bHighlight)
{
    GUI_KQ_TabSheetButton::highlight(bHighlight);
    if (!img())
        showTitle(bHighlight ? sNumber() + u' ' + sContext() : sNumber());
    else if (txtLabel())
        txtLabel()->bIsVisible(bHighlight);
    placeContent();
}

void GUIAccordionTabSheetButton::showTitle(const QString& sTitle)
{
    // The letters get the size that fits between the arrow's notch and its point once the tab has its new width. So
    // they keep it while the tab grows.
    txtLabel()->setSize(_nEndWidth - 2 * nPoint());
    txtLabel()->setText(sTitle);
    txtLabel()->fitTextSize(StyleGUIText::getTextSize(txtLabel()->styleGUIText()->nIdFormat));
}

// Draws an arrow that covers the marks between the tabs: its point reaches into the next tab, and its notch leaves room
// for the point of the tab before.
void GUIAccordionTabSheetButton::drawHighlight(KQSprite* spBgHighlight)
{
    _spBgHighlight = spBgHighlight;
    const double w = _width, h = _height, nPoint = this->nPoint();
    Pen pen(spBgHighlight);
    pen.clear();
    pen.beginFill(styleGUI_KQ_TabSheetButton()->colorGradDescrHighlight, {0, 0, w, h});
    pen.moveTo(_nTab == 1 ? 0 : -nPoint, 0);
    if (_bIsLast) {
        pen.lineTo(w, 0);
        pen.lineTo(w, h);
    } else {
        pen.lineTo(w - nPoint, 0);
        pen.lineTo(w + nPoint, h / 2);
        pen.lineTo(w - nPoint, h);
    }
    pen.lineTo(_nTab == 1 ? 0 : -nPoint, h);
    if (_nTab > 1)
        pen.lineTo(nPoint, h / 2);
    pen.endFill();
    glow(spBgHighlight);
}

void GUIAccordionTabSheetButton::doResize()
{
    drawHighlight(_spBgHighlight);
    placeContent();
}

void GUIAccordionTabSheetButton::placeContent()
{
    constexpr double Gap = 8, RightOfMiddle = 4;
    if (!img())
        return txtLabel()->setSize(_width);
    const bool bHasTitle = txtLabel() && txtLabel()->bIsVisible();
    const double nTitle = bHasTitle ? txtLabel()->width() + Gap : 0;
    const double xStart = std::floor((_width - img()->width() - nTitle) / 2 + 0.5) + (bHasTitle ? RightOfMiddle : 0);
    img()->move(xStart);
    if (txtLabel())
        txtLabel()->move(xStart + img()->width() + Gap);
}
