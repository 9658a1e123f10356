/*
 * Differs from PendingScreen in its class, and so in its title.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenYouthSquad : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
