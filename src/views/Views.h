#pragma once

#include "game/rules/UtilsViewScreen.h"

// Returns the views of the game. Each names its own screens.
QList<UtilsViewScreen::Entry> allViews();
