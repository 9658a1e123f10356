#pragma once

#include "game/rules/UtilsViewScreen.h"

// The views of the game. Each names its own screens.
QList<UtilsViewScreen::Entry> allViews();
