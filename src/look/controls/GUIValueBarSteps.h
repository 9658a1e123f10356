#pragma once

#include "look/controls/GUI_KQ_ValueBar.h"

// A short bar that shows how many of a few steps are done, with a mark between each two of them. Its label tells the
// share, unless the owner writes something else into percentLabel().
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
