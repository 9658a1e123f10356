#pragma once

#include "elements/thermometer/GUIBaseThermometer.h"

// The slider for the skill of the applicants. It marks a range, whose lower end is the value.
class GUIEmployeeJobAdsTabSlider : public GUIBaseThermometer {
public:
    // By how much the skills of the applicants differ at most.
    static constexpr int AREA = 20, MOST = 100;

    using GUIBaseThermometer::GUIBaseThermometer;

protected:
    void build() override;
    double highestValue() const override { return MOST - AREA; }
    void updateBarGraphics() override;
};
