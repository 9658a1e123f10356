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
    constexpr double Gap = 6;
    const int nWidth = _markLabel->textWidth();
    // Keeps the label clear of those at both ends.
    _markLabel->move(MathUtils::clamp(gripCenter() - nWidth / 2, _txtMin->x() + _txtMin->textWidth() + Gap,
                                      _txtMax->x() - nWidth - Gap));
    _markLabel->bIsVisible(_markedValue != minValue() && _markedValue != maxValue());
    clearBar();
}

// The mark is where its label stands, also while that is hidden.
double GUIMarkedRangeThermometer::markCenter() const { return _markLabel->x() + _markLabel->textWidth() / 2; }

// Draws the bar from the mark to the middle of the grip. At the lowest and the highest value it goes on to the end of
// the tube, which the middle of the grip does not reach.
void GUIMarkedRangeThermometer::updateBarGraphics()
{
    const auto drawFromTo = [this](double xFrom, double xTo) { drawBarGraphics(xTo - xFrom, xFrom); };
    const double xGrip = gripCenter();
    const bool bAtMin = currentValue() == minValue(), bAtMax = currentValue() == maxValue();
    if (_markedValue == maxValue())
        drawFromTo(_width, bAtMin ? 0 : xGrip);
    else if (_markedValue == minValue())
        drawFromTo(0, bAtMax ? _width : xGrip);
    else
        drawFromTo(markCenter(), bAtMin ? 0 : bAtMax ? _width : xGrip);
}
