/*
 * Nothing is overridden: the panel and its title come from PendingScreen.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenYouthFormation : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
