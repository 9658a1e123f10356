#pragma once

#include "pending/PendingScreen.h"

class GUIScreenLeague : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
