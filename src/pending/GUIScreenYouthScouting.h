/*
 * Gets its empty panel from PendingScreen::build(), and its title by class.
 */
#pragma once

#include "pending/PendingScreen.h"

class GUIScreenYouthScouting : public PendingScreen {
public:
    using PendingScreen::PendingScreen;
};
