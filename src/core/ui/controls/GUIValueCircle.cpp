#include "core/ui/controls/GUIValueCircle.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/GUIText.h"

void GUIValueCircle::init()
{
    GUINestedElement::init();
    _width = 140;
    _height = 2 * _styleGUIValueCircle->nRadius;
    _styleGUIValueCircle->styleGUIText->bBold = true;
    _styleGUIValueCircle->styleGUIText->nColor = 0x707070;
}

void GUIValueCircle::build() { _shValue = ShapePool::getShape(getContent()); }

void GUIValueCircle::setValue(double nValue)
{
    StyleGUIValueCircle& style = *_styleGUIValueCircle;
    // Not-a-number lies in no range.
    const bool bIsInRange = nValue >= style.nMinValue && nValue <= style.nMaxValue;
    if (!bIsInRange)
        GameError::error(GameError::ERROR_INDEX_OUT_OF_RANGE);
    if (style.bAdjustColorByValue) {
        const double nRatio = (nValue - style.nMinValue) / (style.nMaxValue - style.nMinValue);
        style.colorGradDesrValue = style.gradientAt(nRatio);
        _bIsUnderRatioLimit = nRatio < style.nRatioLimit;
    }
    Pen pen(_shValue);
    pen.clear();
    pen.lineStyle(style.lineStyleDesc);
    pen.drawCircle(style.nRadius, style.nRadius, style.nRadius, style.colorGradDesrValue);
    if (style.bDrawLabel)
        showLabel(nValue);
}

void GUIValueCircle::showLabel(double nValue)
{
    if (!_txtLabel) {
        const StyleGUIValueCircle& style = *_styleGUIValueCircle;
        const int nDiameter = 2 * style.nRadius;
        _txtLabel = make<GUIText>(getContent());
        _txtLabel->styleGUIText(style.styleGUIText);
        _txtLabel->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
        _txtLabel->setTextFormat(StyleGUIText::STD_S);
        _txtLabel->move(Style::MARGIN_S() + nDiameter + style.lineStyleDesc.nThickness,
                        (nDiameter - _txtLabel->nSize()) / 2.0 - 1, Rounded);
        _txtLabel->setSize(_width - _txtLabel->getPosition().x());
    }
    _txtLabel->setText(numberText(nValue));
}
