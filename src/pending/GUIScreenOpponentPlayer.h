/*
 * Leaves building to PendingScreen, which looks up the title by class.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenOpponentPlayer : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
