#pragma once

#include "pending/PendingScreen.h"

class GUIScreenMasters : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
