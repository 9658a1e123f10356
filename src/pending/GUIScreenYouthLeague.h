/*
 * A class of its own, so that PendingScreen finds the right title.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenYouthLeague : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
