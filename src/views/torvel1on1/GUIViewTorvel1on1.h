#pragma once

#include "game/rules/UtilsViewScreen.h"
#include "look/panels/GUI_KQ_View.h"

// The view of the one-on-ones: matches and cups to which managers challenge each other.
class GUIViewTorvel1on1 : public GUI_KQ_View {
public:
    using GUI_KQ_View::GUI_KQ_View;

    // Returns the view with all its screens.
    static UtilsViewScreen::Entry entry();
};
