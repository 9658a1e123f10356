/*
 * Keeps PendingScreen's behaviour whole; its class leads to the menu entry.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenTorvelLadder : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
