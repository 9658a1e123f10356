#pragma once

#include "game/rules/UtilsViewScreen.h"
#include "look/panels/GUI_KQ_View.h"

// The view of friends, invitations and mails.
class GUIViewSocial : public GUI_KQ_View {
public:
    using GUI_KQ_View::GUI_KQ_View;

    // Returns the view with all its screens.
    static UtilsViewScreen::Entry entry();
};
