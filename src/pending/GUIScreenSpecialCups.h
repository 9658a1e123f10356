/*
 * An empty panel from PendingScreen, with the title looked up by class.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenSpecialCups : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
