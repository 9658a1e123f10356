#pragma once

#include "game/gateway/LeagueId.h"
#include "look/panels/GUI_KQ_Screen.h"

class GUILeagueAllocation;

// The base of the screens about a league. The player of a club that has none yet chooses it there.
class GUIScreenLeagueMaster : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    void backToOwn() override;

protected:
    void build() override;
    void arrive(const Value& args) override;

    virtual void buildLeague() = 0;
    // Opens the league that the arguments name, see LeagueId; without arguments, the league where the player was.
    virtual void openLeague(const Value& args) = 0;

private:
    // Notes the league in which the club plays now. If that is another one than before, or a new season has begun,
    // returns the arguments of the league to open: the club's own. If the player is looking at another league, that one
    // stays, and is opened anew only for a new season. Returns an empty list if there is nothing to open.
    Value takeChange();
    void onLeague();

    // The club's league as takeChange() found it last.
    LeagueId _own;
    // The panel in which a club without a league chooses one; nullptr for a club that has a league.
    Ref<GUILeagueAllocation> _allocation;
};
