#pragma once

#include "pending/PendingScreen.h"

class GUIScreenArena : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
