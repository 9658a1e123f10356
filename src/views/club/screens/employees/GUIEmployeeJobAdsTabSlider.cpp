#include "views/club/screens/employees/GUIEmployeeJobAdsTabSlider.h"

void GUIEmployeeJobAdsTabSlider::build()
{
    GUIBaseThermometer::build();
    setRange(0, MOST);
    // The slider moves in steps of ten.
    valuePrecision(-1);
    styleGUIBaseThermometer()->colorGradientBar = {{0x86961F, 0xABB935, 0x93A025}, {1, 0.4, 0.1}, {55, 225, 255}};
}

void GUIEmployeeJobAdsTabSlider::updateBarGraphics()
{
    const double w = _width * AREA / MOST, x = currentValue() == highestValue() ? _width - w : gripCenter();
    styleGUIBaseThermometer()->baseMatrix = gradientBox(w, _height, 0, x);
    drawBarGraphics(w, x);
}
