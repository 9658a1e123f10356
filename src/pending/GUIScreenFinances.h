#pragma once

#include "pending/PendingScreen.h"

class GUIScreenFinances : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
