/*
 * Built entirely by PendingScreen, whose title lookup starts from this class.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenTransfers : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
