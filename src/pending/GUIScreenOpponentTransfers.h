/*
 * Shows what PendingScreen builds: a panel, titled by the screen's class.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenOpponentTransfers : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
