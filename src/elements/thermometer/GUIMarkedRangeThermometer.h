#pragma once

#include "elements/thermometer/GUIBaseThermometer.h"

// A thermometer that marks a second value, such as the price that holds now: its bar runs from the one value to the
// other.
class GUIMarkedRangeThermometer : public GUIBaseThermometer {
public:
    using GUIBaseThermometer::GUIBaseThermometer;

    double markedValue() const { return _markedValue; }
    // Marks a value, and moves the grip there too.
    void markedValue(double value);
    // Marks the value at which the grip is. Until the next change there is no bar.
    void setMarkedValue();
    void setBothValues(double value, double marked);

    // The mark's label, which owners may hide and show. By itself it hides at either end.
    const Ref<GUIText>& markLabel() const { return _markLabel; }

protected:
    void addLabels() override;
    void updateBarGraphics() override;

private:
    double markCenter() const;

    Ref<GUIText> _markLabel;
    double _markedValue = 0;
};
