#pragma once

#include "pending/PendingScreen.h"

class GUIScreenFormation : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
