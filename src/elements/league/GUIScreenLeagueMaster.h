#pragma once

#include "game/gateway/LeagueId.h"
#include "look/panels/GUI_KQ_Screen.h"

class GUILeagueAllocation;

// The base of the screens about a league. The player of a club that has none yet chooses it there.
class GUIScreenLeagueMaster : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
    void arrive(const Value& args) override;

    virtual void buildLeague() = 0;
    // Opens the league that the arguments name, see LeagueId; without arguments, the league where the player was.
    virtual void openLeague(const Value& args) = 0;

private:
    // Follows the club into another league or a new season. Returns the arguments of the league to open for that, or
    // nothing if the screen can stay as it is.
    Value followClub();
    // Whether the player has opened another league than this one, which was the club's own.
    bool isOtherLeagueOpen(const LeagueId& own) const;
    void onLeague();

    // The club's league and season, as followClub() has last seen them.
    LeagueId _own;
    // The panel in which a club without a league chooses one; nullptr for a club that has a league.
    Ref<GUILeagueAllocation> _allocation;
};
