#pragma once

#include "pending/PendingScreen.h"

class GUIScreenMails : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
