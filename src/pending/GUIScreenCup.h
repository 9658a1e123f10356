#pragma once

#include "pending/PendingScreen.h"

class GUIScreenCup : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
