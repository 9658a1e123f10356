#pragma once

#include "look/controls/GUISavingBar.h"

// A bar that shows how far a building is: grey while nobody works on it, else blue, with sliding stripes, and climbing
// until it is finished.
class GUIBuildingProgressBar : public GUISavingBar {
public:
    using GUISavingBar::GUISavingBar;

    // Shows how far a building is on which nobody works.
    void setCurrentValue(double nValue);
    // Fills the bar from the start value to its end, within that many seconds. ElementEvent::COMPLETE_EVENT tells that
    // it is full. For a building that is finished already nothing happens.
    void startProgress(double nSeconds, double nStartValue = 0);
};
