/*
 * Inherits everything; its own class is what selects the menu title.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenOpponentGames : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
