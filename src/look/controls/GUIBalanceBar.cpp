#include "look/controls/GUIBalanceBar.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementToolTipEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "runtime/input/PointerEvent.h"

void GUIBalanceBar::build()
{
    const StyleGUIBalanceBar& style = *_styleGUIBalanceBar;
    if (style.bShowImages) {
        _imgLeft = makeImage(style.nPadding, style.sImgUrlLeft);
        _imgRight = makeImage(_width - style.nImgWidth - style.nPadding, style.sImgUrlRight);
    }
    if (style.bShowText) {
        const LabelLook look = colorText(style.nLabelColor).bold(style.bBoldLabelText).center();
        _txtUnit = makeText(
            this, {(_width - style.nTxtLabelWidth) / 2, style.nPadding, style.nTxtLabelWidth, style.nTxtLabelHeight},
            look.pixels(int(style.nLabelTextSize)).vAlign(GUI_Enum_Alignment::MIDDLE));
    }
    buildBar();
    buildArrow();
    if (style.bShowTooltip)
        buildTooltip();
}

Ref<GUIImage> GUIBalanceBar::makeImage(double x, const QString& sImage)
{
    const auto image = make<GUIImage>(this);
    image->styleGUIImage()->bImageTinted = true;
    image->move(x, 0);
    image->setSize(_styleGUIBalanceBar->nImgWidth, _styleGUIBalanceBar->nImgHeight);
    image->loadImage(sImage);
    return image;
}

void GUIBalanceBar::buildBar()
{
    constexpr int BelowCaption = 2;
    const StyleGUIBalanceBar& style = *_styleGUIBalanceBar;
    const int nPadding = int(style.nPadding), nHeight = int(style.nHeightBalanceBar);
    const int nMarkWidth = int(style.nWidthIndicators), nMarkHeight = int(style.nHeightIndicators);
    const int nLength = int(_width - 2 * nPadding);
    _spBar = SpritePool::getSprite(this);
    if (style.bShowImages || style.bShowText)
        _spBar->y(int(std::max(style.nImgHeight, style.nTxtLabelHeight)) + BelowCaption);
    Pen pen(_spBar);
    pen.lineStyle(1, style.nOutlineColor);
    if (style.bDrawBoxAroundBar)
        pen.drawRect(0, 0, _width, nHeight + nMarkHeight + 2 * nPadding);
    const double nRounding = style.nRounding;
    pen.drawRoundRect(nPadding, nPadding, nLength, nHeight, Rounding(nRounding, nRounding, nRounding, nRounding),
                      style.colorGradientDescrBackground);

    _nIndicatorsY = nPadding + nHeight + 1;
    const int nFirst = int(nPadding + style.nIndicatorPercentOffset * nLength);
    const int nLast = int(nPadding + (1 - style.nIndicatorPercentOffset) * nLength);
    const int nMiddle = int(nPadding + nLength / 2. - nMarkWidth / 2.);
    _arrIndicators = {nFirst, (nFirst + nMiddle) / 2, nMiddle, (nLast + nMiddle) / 2, nLast};
    constexpr std::array Heights = {0.75, 0.5, 1., 0.5, 0.75};
    for (std::size_t i = 0; i < Heights.size(); ++i)
        pen.drawRect(_arrIndicators[i], _nIndicatorsY, nMarkWidth, Heights[i] * nMarkHeight, style.nOutlineColor);
}

void GUIBalanceBar::buildArrow()
{
    constexpr double Radius = 2;
    const StyleGUIBalanceBar& style = *_styleGUIBalanceBar;
    const int nHeight = int(std::numbers::sqrt3 / 2 * style.nArrowSize), nBoxY = nHeight + int(style.nPadding);
    const int nTip = int(style.nTxtValueWidth / 2);
    const double nHalf = style.nArrowSize / 2., nWidth = style.nTxtValueWidth;
    _nArrowOffsetX = int(style.nTxtValueWidth / 2. - style.nWidthIndicators / 2.);
    _spArrow = SpritePool::getSprite(_spBar);
    _spArrow->y(_nIndicatorsY - nHeight - 2);
    _spArrow->visible(false);
    Pen pen(_spArrow);
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_DARK, 0.5);
    pen.beginFill(UtilsColor::COLOR_WHITE);
    pen.moveTo(nTip, 0);
    pen.lineTo(nTip + nHalf, nHeight);
    pen.lineTo(nTip - nHalf, nHeight);
    pen.lineTo(nTip, 0);
    pen.endFill();
    pen.drawRoundRect(0, nBoxY, nWidth, style.nTxtValueHeight, Rounding(Radius, Radius, Radius, Radius),
                      style.nColorBGValue);
    _txtValue = makeText(_spArrow, {0, nBoxY - 1., nWidth, style.nTxtValueHeight},
                         whiteText().center().pixels(int(style.nValueTextSize)).vAlign(GUI_Enum_Alignment::MIDDLE));
}

void GUIBalanceBar::buildTooltip()
{
    // The tooltip's point touches the bar, not what stands above it.
    constexpr double IntoBar = 4;
    _tooltip = make<GUIClickTooltip>(this, GUI_Enum_Alignment::TOP);
    _tooltip->styleGUISimpleContextContainer()->nContextOffsetY = _spBar->y() + IntoBar;
}

void GUIBalanceBar::setText(const QString& sText)
{
    if (_txtUnit)
        _txtUnit->setText(sText);
}

void GUIBalanceBar::setValue(int nValue, const QString& sLabelValue, const QString& sTooltipText)
{
    const int nShown = _styleGUIBalanceBar->bShowNegativeValues ? nValue : std::abs(nValue);
    _txtValue->setText(sLabelValue.isEmpty() ? QString::number(nShown) : sLabelValue);
    _spArrow->x(positionOf(nValue) - _nArrowOffsetX);
    _spArrow->visible(true);
    if (!_tooltip || sTooltipText.isEmpty())
        return;
    _tooltip->setText(sTooltipText);
    // From now on a tap has something to show. A listener that is added again still counts once.
    addEventListener(PointerEvent::MOUSE_UP, {this, &GUIBalanceBar::onTap});
}

int GUIBalanceBar::positionOf(int nValue) const
{
    const int nFirst = _arrIndicators.front(), nMiddle = _arrIndicators[2], nLast = _arrIndicators.back();
    const int nMin = _styleGUIBalanceBar->nMinUnit, nMax = _styleGUIBalanceBar->nMaxUnit;
    if (nValue == 0)
        return nMiddle;
    if (nValue > 0)
        return nValue >= nMax ? nLast : int(nMiddle + double(nLast - nMiddle) / nMax * nValue);
    return nValue <= nMin ? nFirst : int(nMiddle - double(nMiddle - nFirst) / nMin * nValue);
}

// Opens the tooltip, which listens for this event.
void GUIBalanceBar::onTap() { dispatchEvent(ElementToolTipEvent(ElementToolTipEvent::TOOLTIP_SHOW_EVENT, this)); }
