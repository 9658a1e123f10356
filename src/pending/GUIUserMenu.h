#pragma once

#include "pending/GUIMenu.h"

// The player's own areas.
class GUIUserMenu : public GUIMenu {
public:
    using GUIMenu::GUIMenu;

    void resetMenu() { leadBack(false); }
    // Opens any of his screens, with a way back.
    void openByHotlink(const ScreenClass& screen, const Value& oScreenData);
};
