/*
 * A plain PendingScreen that differs from the others by its class alone.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenOpponentProfile : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
