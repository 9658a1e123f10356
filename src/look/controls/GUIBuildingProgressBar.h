#pragma once

#include "look/controls/GUISavingBar.h"

// A bar that shows how far a building is: grey while nobody works on it, else blue and climbing until it is finished.
class GUIBuildingProgressBar : public GUISavingBar {
public:
    using GUISavingBar::GUISavingBar;

    void setCurrentValue(double nValue);
    // Fills the bar from the start value to its end, within that many seconds. Tells the end by
    // ElementEvent::COMPLETE_EVENT. A finished building starts nothing.
    void startProgress(double nSeconds, double nStartValue = 0);
};
