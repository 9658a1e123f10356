#pragma once

#include "core/ui/view/GUIScreen.h"
#include "game/rules/UtilsViewScreen.h"

// Takes a player who is logged in to any screen that a view lists, as a link would.
void openScreen(const ScreenClass& screen, const Value& data = {});
// Returns all screens but those of the login.
QList<ScreenClass> screensOfTheGame();
// Returns the screen that is open; nullptr before the first one.
GUIScreen* currentScreen();
