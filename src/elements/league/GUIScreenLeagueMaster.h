#pragma once

#include "game/gateway/LeagueId.h"
#include "look/panels/GUI_KQ_Screen.h"

class GUILeagueAllocation;

// A screen about a league. A club that has none yet chooses it here.
class GUIScreenLeagueMaster : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    void comeHome() override;

protected:
    void build() override;
    void arrive(const Value& args) override;

    virtual void buildLeague() = 0;
    // At the arguments of LeagueId, or, with none, where the player was.
    virtual void openLeague(const Value& args) = 0;

private:
    // When a season ends the club has other opponents, and perhaps another league. The player follows it, or stays in
    // the league that he looks at: its arguments, or none when all is as it was.
    Value whatHasChanged();
    void onLeague();

    // The club's league when the player came here, or since.
    LeagueId _own;
    // nullptr for a club that has a league.
    Ref<GUILeagueAllocation> _allocation;
};
