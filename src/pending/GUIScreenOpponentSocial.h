/*
 * Takes constructors and build() from PendingScreen; only the class is new.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenOpponentSocial : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
