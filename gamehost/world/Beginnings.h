#pragma once

#include "gamehost/world/Purse.h"

class Leagues;
class Matches;
class Squads;

// The rows tell of a club in its fifth season. A new one is small and has nothing of the other's past: it comes with
// the season, at the bottom.
class Beginnings {
public:
    explicit Beginnings(const Ground& ground) : _ground(ground), _purse(ground) {}

    // What makes it another club than that of the rows. Each number has its own name and colours.
    static Value newClub(const Rows& rows, const Value& number);

    void gatherPeople(const Squads& squads) const;
    // A place in the lowest league, among clubs that it can beat.
    void joinLeague(Leagues& leagues) const;
    // Called once the season is drawn.
    void beginClub();
    // Arranges the first match, as soon as the manager has had time to line up.
    void arrangeMatch(Leagues& leagues, const Matches& matches) const;

private:
    void empty() const;
    void chooseStaff() const;
    // Removes the matches that the other club has played, or is entered for.
    void leaveMatches(const Value& own) const;

    Ground _ground;
    Purse _purse;
};
