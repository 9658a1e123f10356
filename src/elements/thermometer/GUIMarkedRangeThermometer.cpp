#include "elements/thermometer/GUIMarkedRangeThermometer.h"

#include "core/ui/text/MakeText.h"

void GUIMarkedRangeThermometer::addLabels()
{
    GUIBaseThermometer::addLabels();
    _markLabel = makeText(this, {0, styleGUIBaseThermometer()->labelSpace},
                          colorText(styleGUIBaseThermometer()->textColorGreyLight));
    _markLabel->setText(valueText(_markedValue));
    _markLabel->hide();
}

void GUIMarkedRangeThermometer::markedValue(double value)
{
    currentValue(value);
    setMarkedValue();
}

void GUIMarkedRangeThermometer::setBothValues(double value, double marked)
{
    markedValue(marked);
    currentValue(value);
}

void GUIMarkedRangeThermometer::setMarkedValue()
{
    _markedValue = currentValue();
    _markLabel->setText(valueText(_markedValue));
    const int nWidth = _markLabel->textWidth();
    _markLabel->move(MathUtils::clamp(gripCenter() - nWidth / 2, _txtMin->x() + nWidth, _txtMax->x() - nWidth));
    _markLabel->bIsVisible(_markedValue != minValue() && _markedValue != maxValue());
    clearBar();
}

double GUIMarkedRangeThermometer::markCenter() const { return _markLabel->x() + _markLabel->textWidth() / 2; }

// Draws the bar from the mark to the grip, or to the end of the tube, which the middle of the grip does not reach.
void GUIMarkedRangeThermometer::updateBarGraphics()
{
    const double m = markCenter(), g = gripCenter();
    const bool bAtMin = currentValue() == minValue(), bAtMax = currentValue() == maxValue();
    if (_markedValue == maxValue())
        drawBarGraphics(bAtMin ? -_width : g - _width, _width);
    else if (_markedValue == minValue())
        drawBarGraphics(bAtMax ? _width : g, 0);
    else
        drawBarGraphics((bAtMin ? 0 : bAtMax ? _width : g) - m, m);
}
