#pragma once

#include "pending/PendingScreen.h"

class GUIScreenAchievements : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
