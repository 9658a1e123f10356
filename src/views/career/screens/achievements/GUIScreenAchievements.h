#pragma once

#include "look/panels/GUI_KQ_Screen.h"

// Shows how far the club has come: on the left by categories, on the right achievement by achievement.
class GUIScreenAchievements : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
};
