#include "look/controls/GUIDoubleValueBar.h"

#include "core/error/GameError.h"
#include "core/pools/ShapePool.h"
#include "core/util/Given.h"

BarValues::operator Value() const
{
    return recordOfGiven({{u"nStat"_s, nStat}, {u"nCurr"_s, nCurr}, {u"nTendency"_s, nTendency}});
}

// The bar with two colours

void GUIDoubleValueBar::init()
{
    GUI_KQ_ValueBar::init();
    styleGUI_KQ_ValueBar()->bAdjustColorByValue = false;
}

void GUIDoubleValueBar::build()
{
    GUI_KQ_ValueBar::build();
    const StyleGUIValueBar& style = *styleGUIValueBar();
    // The additional bar looks like this one, but has no ground.
    _valueBarAdditional = make<GUI_KQ_ValueBar>(getContent());
    StyleGUIValueBar& additional = *_valueBarAdditional->styleGUIValueBar();
    additional.nMinValue = style.nMinValue;
    additional.nMaxValue = style.nMaxValue;
    additional.rounding = style.rounding;
    additional.bShowRatioLine = style.bShowRatioLine;
    additional.lineStyleDescrOutline = style.lineStyleDescrOutline;
    additional.lineStyleDescrValue = style.lineStyleDescrValue;
    additional.colorGradDesrBG.aAlpha = {0, 0};
    _valueBarAdditional->styleGUI_KQ_ValueBar()->bAdjustColorByValue = styleGUI_KQ_ValueBar()->bAdjustColorByValue;
    _valueBarAdditional->styleGUI_KQ_ValueBar()->aCueValuePoints = styleGUI_KQ_ValueBar()->aCueValuePoints;
    _valueBarAdditional->setSize(_width, _height);
}

void GUIDoubleValueBar::setValues(const Value& oValues)
{
    const StyleGUIDoubleValueBar& style = *_styleGUIDoubleValueBar;
    const double nCurr = oValues[u"nCurr"_s].toNumber(), nStat = oValues[u"nStat"_s].toNumber();
    const double nSmaller = std::min(nStat, nCurr), nLarger = std::max(nStat, nCurr);
    styleGUI_KQ_ValueBar()->colorGradDesrValue =
        nStat <= nCurr ? style.colorGradDesrValueAdditional : style.colorGradDesrValueSubtraction;
    _valueBarAdditional->styleGUI_KQ_ValueBar()->colorGradDesrValue = style.colorGradDesrValueCurrent;
    // A larger value beyond the bar's range just fills the bar. A smaller one out there is a mistake of the caller.
    setValue(nLarger);
    if (nSmaller < styleGUIValueBar()->nMinValue || nSmaller > styleGUIValueBar()->nMaxValue)
        GameError::error(GameError::ERROR_INDEX_OUT_OF_RANGE);
    _valueBarAdditional->setValue(nSmaller);
}

// The bar in the colour of the new value

StyleGUIDoubleValueBarColorAdjusted::StyleGUIDoubleValueBarColorAdjusted()
    : vectValueBarGradientColorsCurr(ValueBands().vectValueBarGradientColorsKQ),
      vectValueBarGradientColorsStat(vectValueBarGradientColorsCurr)
{
    for (ColorGradientDescriptor& gradient : vectValueBarGradientColorsCurr)
        gradient.aAlpha = {0.5, 0.5};
}

void GUIDoubleValueBarColorAdjusted::init()
{
    GUIDoubleValueBar::init();
    styleGUI_KQ_ValueBar()->bAdjustColorByValue = true;
}

void GUIDoubleValueBarColorAdjusted::setValues(const Value& oValues)
{
    const std::vector<double>& aCues = styleGUI_KQ_ValueBar()->aCueValuePoints;
    const double nRatio = getRatio(getClampedValue(oValues[u"nCurr"_s].toNumber()));
    // Each bar gets the colour of the new value's band, whatever band its own value lies in.
    const auto recolor = [&](GUI_KQ_ValueBar* bar, const std::vector<ColorGradientDescriptor>& bands) {
        bar->styleGUI_KQ_ValueBar()->vectValueBarGradientColorsKQ.assign(aCues.size(),
                                                                         ValueBands{aCues, bands}.gradientAt(nRatio));
    };
    recolor(this, _styleGUIDoubleValueBarColorAdjusted->vectValueBarGradientColorsCurr);
    recolor(_valueBarAdditional, _styleGUIDoubleValueBarColorAdjusted->vectValueBarGradientColorsStat);
    GUIDoubleValueBar::setValues(oValues);
}

// The bar with an arrow

void GUIDoubleValueTendencyBar::build()
{
    GUIDoubleValueBarColorAdjusted::build();
    _shTendency = ShapePool::getShape(getContent());
    _shTendency->x(_width / 2);
    _shTendency->filters({_styleGUITendencyMark->dropShadowFilter});
}

void GUIDoubleValueTendencyBar::setValues(const Value& oValues)
{
    const Value nTendency = oValues[u"nTendency"_s];
    const double nChange = oValues[u"nCurr"_s].toNumber() - oValues[u"nStat"_s].toNumber();
    // A change by less than 1 counts as none.
    _styleGUITendencyMark->drawOnBar(
        _shTendency, _height, nTendency.isNone() ? std::trunc(std::clamp(nChange, -1.0, 1.0)) : nTendency.toInt());
    GUIDoubleValueBarColorAdjusted::setValues(oValues);
}
