#pragma once

#include "look/panels/GUI_KQ_Window.h"

// Asks a player who does not like the game what is wrong with it.
class GUIWindowAppRatingSupport : public GUI_KQ_Window {
protected:
    void constructed() override
    {
        GUI_KQ_Window::constructed();
        setSize(500, 300);
    }
};
