#include "core/ui/controls/GUIValueBar.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/LabelPlacement.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"

static void applyGlow(Shape* shape, const std::optional<GlowFilter>& glow)
{
    if (glow && Settings::FILTER_ON())
        shape->filters({*glow});
}

void GUIValueBar::init()
{
    GUINestedElement::init();
    _width = 200;
    _height = 16;
    StyleGUIText& label = *_styleGUIValueBar->styleGUITextLabel;
    label.bBold = true;
    label.nIdFormat = StyleGUIText::STD_L;
    label.nColor = _styleGUIValueBar->colorGradDesrValue.aColor.back();
}

void GUIValueBar::build()
{
    const StyleGUIValueBar& style = *_styleGUIValueBar;
    const double nLine = style.lineStyleDescrOutline.nThickness;
    const Ref<Shape> shBG = ShapePool::getShape(getContent());
    Pen(shBG).drawRoundRect(nLine / 2, nLine / 2, _width - nLine, _height - nLine, style.rounding,
                            style.colorGradDesrBG);
    applyGlow(shBG, style.glowFilterBG);

    Pen outline(ShapePool::getShape(getContent()));
    outline.lineStyle(style.lineStyleDescrOutline, LineCaps::Round, LineJoints::Round, Pen::PixelHinting);
    outline.drawRoundRect(nLine / 2, nLine / 2, _width - nLine, _height - nLine, style.rounding);

    _shValue = ShapePool::getShape(getContent());
    _shValue->x(style.nSpace);
    _shValue->y(style.nSpace);
    applyGlow(_shValue, style.glowFilterValue);

    if (style.bShowPercentLabel)
        makeLabel();
}

void GUIValueBar::makeLabel()
{
    _percentLabel = make<GUIText>(getContent());
    _percentLabel->styleGUIText(_styleGUIValueBar->styleGUITextLabel);
    placeLabel();
}

void GUIValueBar::placeLabel()
{
    placeLabelBeside({_width, _height}, _percentLabel, _styleGUIValueBar->sLabelPlacement, Style::MARGIN_S());
}

void GUIValueBar::setValue(double nValue)
{
    const StyleGUIValueBar& style = *_styleGUIValueBar;
    // Asked this way round, since a NaN lies in no range but is neither too small nor too large.
    if (!(nValue >= style.nMinValue && nValue <= style.nMaxValue))
        GameError::error(GameError::ERROR_INDEX_OUT_OF_RANGE);
    if (style.bShowPercentLabel) {
        // A label for which the style asks only after the bar was built has the colour of the value.
        if (!_percentLabel) {
            makeLabel();
            style.styleGUITextLabel->nColor = style.colorGradDesrValue.aColor.back();
        }
        _percentLabel->setText(Conversion::numToPercentage(nValue));
        placeLabel();
    }
    drawValue(nValue);
}

void GUIValueBar::drawValue(double nValue)
{
    // Smaller values are drawn as nothing.
    constexpr double Least = 0.5;
    const StyleGUIValueBar& style = *_styleGUIValueBar;
    Pen pen(_shValue);
    pen.clear();
    if (nValue < Least)
        return;

    const double nRange = style.nMaxValue - style.nMinValue, nFull = _width - 2 * style.nSpace;
    double nLength = nRange > 0 ? nFull * (nValue - style.nMinValue) / nRange : nFull;
    Rounding rounding = style.rounding;
    // Makes the corners of a value that lies within the track's outline smaller, so that they run parallel to it.
    const bool bIsWithinOutline = style.nSpace > style.lineStyleDescrOutline.nThickness / 2;
    if (bIsWithinOutline) {
        for (double* nRadius : {&rounding.nTL, &rounding.nTR, &rounding.nBL, &rounding.nBR})
            *nRadius = std::max(0.0, *nRadius - 1);
    }
    // Rounds a straight end little by little when it comes into the track's corners: it is round at the maximum, and
    // straight while the value lacks as many units as the corner has pixels.
    if (style.bStraightEdge) {
        const double nShareOfRounding =
            nLength > nFull - rounding.nTR ? std::max(0.0, 1 - (style.nMaxValue - nValue) / rounding.nTR) : 0;
        rounding.nTR *= nShareOfRounding;
        rounding.nBR *= nShareOfRounding;
    }
    // Keeps the value at least as long as its left corners need.
    nLength = std::max(nLength, rounding.nTL - style.nSpace);
    pen.lineStyle(style.lineStyleDescrValue, LineCaps::Round, LineJoints::Round, Pen::PixelHinting);
    pen.drawRoundRect(0, 0, nLength, _height - 2 * style.nSpace, rounding, style.colorGradDesrValue);

    if (style.bShowRatioLine) {
        const LineStyleDescriptor& line = style.lineStyleDescrRatioLine;
        const double x = _width * style.nRatioLimit - line.nThickness / 2;
        const double nOutline = style.lineStyleDescrOutline.nThickness;
        pen.lineStyle(line, LineCaps::None);
        pen.drawLine(x, nOutline / 2, x, _height - 1.5 * nOutline);
    }
}
