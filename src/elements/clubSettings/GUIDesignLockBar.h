#pragma once

#include "look/controls/GUIStatusBar.h"

// The bar below a locked design, which says what the player must achieve for it. It stands at the foot of the designer,
// to the left of the window's button.
class GUIDesignLockBar : public GUIStatusBar {
public:
    using GUIStatusBar::GUIStatusBar;

    // Makes a bar for a designer of that size.
    static Ref<GUIDesignLockBar> makeFor(GUIElement* designer);

    void showAchievement(const QString& sAchievement);

protected:
    void init() override;
};
