#pragma once

#include "container/GUI_KQ_Window.h"

// Gives the player something on his second day.
class GUIWindowDailyLoginReward : public GUI_KQ_Window {
protected:
    void constructed() override
    {
        GUI_KQ_Window::constructed();
        setSize(500, 300);
    }
};
