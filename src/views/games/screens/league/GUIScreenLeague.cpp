#include "views/games/screens/league/GUIScreenLeague.h"

#include "elements/registration/GUIWindowQuestManagerClubName.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "views/games/screens/league/GUILeagueDetails.h"

void GUIScreenLeague::build()
{
    GUIScreenLeagueMaster::build();
    // A club needs a name before it joins a league, since its opponents must know whom they play. The window that asks
    // for the name opens by itself.
    if (!DataStorage::dataAccount()->v_allocation_ready)
        GUIWindowQuestManagerClubName::openOnce();
}

void GUIScreenLeague::buildLeague()
{
    _leagueDetails = make<GUILeagueDetails>(getContainer());
    _leagueDetails->setSize(getContainerWidth(), getContainerHeight());
}

void GUIScreenLeague::openLeague(const Value& args) { _leagueDetails->arrive(args); }
