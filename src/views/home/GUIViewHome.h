#pragma once

#include "game/rules/UtilsViewScreen.h"
#include "look/panels/GUI_KQ_View.h"

// The view of the player's club.
class GUIViewHome : public GUI_KQ_View {
public:
    using GUI_KQ_View::GUI_KQ_View;

    // Returns the view with all its screens.
    static UtilsViewScreen::Entry entry();
};
