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
    // Looks whether the club plays in another league now, or a new season has begun. If so, it returns the arguments of
    // the league to open, otherwise an empty list. Mostly that league is the club's own. If the player has looked at
    // another one, that stays: only a new season opens it again.
    Value takeChange();
    void onLeague();

    // The club's league as takeChange() found it last.
    LeagueId _own;
    // The panel in which a club without a league chooses one; nullptr for a club that has a league.
    Ref<GUILeagueAllocation> _allocation;
};
