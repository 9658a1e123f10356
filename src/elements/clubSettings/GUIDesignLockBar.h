#pragma once

#include "look/controls/GUIStatusBar.h"

// Says at the foot of a designer what has to be achieved for a design. Its right end leaves room for the window's
// button.
class GUIDesignLockBar : public GUIStatusBar {
public:
    using GUIStatusBar::GUIStatusBar;

    // Makes a bar for a designer of that size.
    static Ref<GUIDesignLockBar> makeFor(GUIElement* designer);

    void showAchievement(const QString& sAchievement);

protected:
    void init() override;
};
