#pragma once

#include "pending/PendingScreen.h"

class GUIScreenChallenges : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
