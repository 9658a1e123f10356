#pragma once

#include "game/gateway/LeagueId.h"
#include "look/panels/GUI_KQ_Screen.h"

class GUILeagueAllocation;

// The base of the screens about a league. The player of a club that has none yet chooses it there.
class GUIScreenLeagueMaster : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    // Leads from another league back to the club's own.
    void backToOwn() override;

protected:
    void build() override;
    void arrive(const Value& args) override;

    virtual void buildLeague() = 0;
    // Opens the league that the arguments name, see LeagueId; without arguments, the league where the player was.
    virtual void openLeague(const Value& args) = 0;

private:
    // Notes the league and the season in which the club plays now. If either has changed since the last call, returns
    // the arguments of the league to open, and else nothing. That is the club's own league. But a player who is looking
    // at another one stays there: it is opened anew for a new season only.
    Value takeChange();
    void onLeague();

    // The club's league as takeChange() found it last.
    LeagueId _own;
    // The panel in which a club without a league chooses one; nullptr for a club that has a league.
    Ref<GUILeagueAllocation> _allocation;
};
