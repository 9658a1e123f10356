#pragma once

#include "elements/league/GUIScreenLeagueMaster.h"
#include "game/gateway/LeagueId.h"

class GUIButton;
class GUIContextYouthLeagueSelector;
class GUIYouthLeagueInformations;
class GUIYouthLeagueList;
class GUI_KQ_Container;
class GameNotificationEventCacheControlGetDataYouthPlayers;

// A league of youth teams: its table, and beside it its match days and what there is to win. It is the own league until
// the player asks for another one.
class GUIScreenYouthLeague : public GUIScreenLeagueMaster {
public:
    using GUIScreenLeagueMaster::GUIScreenLeagueMaster;

protected:
    void buildLeague() override;
    void openLeague(const Value& args) override;

private:
    void onOtherLeagues();
    void onOutdated(const GameNotificationEventCacheControlGetDataYouthPlayers& event);

    LeagueId _league;
    Ref<GUI_KQ_Container> _contTable;
    Ref<GUIYouthLeagueList> _table;
    Ref<GUIYouthLeagueInformations> _infos;
    Ref<GUIButton> _btnList;
    // The bubble with the other leagues; nullptr before it was first wanted.
    Ref<GUIContextYouthLeagueSelector> _selector;
};
