/*
 * Makes the league screen the target of this selector.
 */
#include "views/games/screens/league/GUIContextLeagueSelector.h"

#include "views/games/screens/league/GUIScreenLeague.h"

ScreenClass GUIContextLeagueSelector::getScreenClass() const { return classOf<GUIScreenLeague>(); }
