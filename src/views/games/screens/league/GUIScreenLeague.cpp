#include "views/games/screens/league/GUIScreenLeague.h"

#include "elements/league/LeagueId.h"
#include "pending/GUILeagueAllocation.h"
#include "views/games/screens/league/GUILeagueDetails.h"

void GUIScreenLeague::build()
{
    if (LeagueId::own().isSet()) {
        _leagueDetails = make<GUILeagueDetails>(getContainer());
        _leagueDetails->setSize(getContainerWidth(), getContainerHeight());
    } else {
        _leagueAllocation = make<GUILeagueAllocation>(getContainer());
        _leagueAllocation->setSize(getContainerWidth(), getContainerHeight());
    }
}

void GUIScreenLeague::show()
{
    GUI_KQ_Screen::show();
    if (_leagueDetails)
        _leagueDetails->show();
}

void GUIScreenLeague::showWithParams(const Value& args)
{
    GUI_KQ_Screen::showWithParams(args);
    if (_leagueDetails)
        _leagueDetails->showWithParams(args);
}
