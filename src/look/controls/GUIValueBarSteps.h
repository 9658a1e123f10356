#pragma once

#include "look/controls/GUI_KQ_ValueBar.h"

// A short bar for a few steps, with marks between them. It shows how many are done. Its label shows that as a
// percentage, unless the owner writes something else into percentLabel().
class GUIValueBarSteps : public GUI_KQ_ValueBar {
public:
    using GUI_KQ_ValueBar::GUI_KQ_ValueBar;

    void setProgressValue(int nValue, int nTotalSteps);

protected:
    void init() override;
    void build() override;

private:
    Ref<Shape> _shSteps;
};
