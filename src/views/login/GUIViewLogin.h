#pragma once

#include "container/GUI_KQ_View.h"
#include "utils/UtilsViewScreen.h"

// Where players are who are not in the game.
class GUIViewLogin : public GUI_KQ_View {
public:
    using GUI_KQ_View::GUI_KQ_View;

    // The view with all its screens.
    static UtilsViewScreen::Entry entry();
};
