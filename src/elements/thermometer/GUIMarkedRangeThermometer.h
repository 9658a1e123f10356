#pragma once

#include "elements/thermometer/GUIBaseThermometer.h"

// A thermometer that also marks a second value, such as the price that holds now. Its bar runs from the mark to the
// grip.
class GUIMarkedRangeThermometer : public GUIBaseThermometer {
public:
    using GUIBaseThermometer::GUIBaseThermometer;

    double markedValue() const { return _markedValue; }
    // Marks a value, and moves the grip there.
    void markedValue(double value);
    // Marks the value at which the grip is. There is no bar before the grip moves on.
    void setMarkedValue();
    // Marks one value, and moves the grip to the other.
    void setBothValues(double value, double marked);

    // Returns the label of the mark, which owners may hide and show. A new mark at either end hides it.
    const Ref<GUIText>& markLabel() const { return _markLabel; }

protected:
    void addLabels() override;
    void updateBarGraphics() override;

private:
    double markCenter() const;

    Ref<GUIText> _markLabel;
    double _markedValue = 0;
};
