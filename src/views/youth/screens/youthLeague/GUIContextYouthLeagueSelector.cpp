#include "views/youth/screens/youthLeague/GUIContextYouthLeagueSelector.h"

#include "views/youth/screens/youthLeague/GUIScreenYouthLeague.h"

ScreenClass GUIContextYouthLeagueSelector::getScreenClass() const { return classOf<GUIScreenYouthLeague>(); }
