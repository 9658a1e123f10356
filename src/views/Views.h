#pragma once

#include "game/rules/UtilsViewScreen.h"

// All views of the game. Each names its own screens.
QList<UtilsViewScreen::Entry> allViews();
