#pragma once

#include "pending/PendingScreen.h"

class GUIScreenLiveticker : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
