/*
 * An empty screen; PendingScreen::build() picks its title by this class.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenMerchandising : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
