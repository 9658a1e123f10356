#pragma once

#include "pending/PendingScreen.h"

class GUIScreenBank : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
