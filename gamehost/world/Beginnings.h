#pragma once

#include "gamehost/world/Purse.h"

class Leagues;
class Matches;
class Squads;

// Turns the club of the rows, which is in its fifth season, into a new one. That is small and has nothing of the
// other's past: it comes with the season, at the bottom.
class Beginnings {
public:
    explicit Beginnings(const Ground& ground) : _ground(ground), _purse(ground) {}

    // Returns the columns that make it another club than that of the rows. Each number has its own name and colours.
    static Value newClub(const Rows& rows, const Value& number);

    void gatherPeople(const Squads& squads) const;
    // Gives the club a place in the lowest league, among clubs that it can beat.
    void joinLeague(Leagues& leagues) const;
    // Called once the season is drawn.
    void beginClub();
    // Arranges the first match, as soon as the manager has had time to line up.
    void arrangeMatch(Leagues& leagues, const Matches& matches) const;

private:
    // Removes what the other club had, has done and has planned.
    void clearPast() const;
    void chooseStaff() const;
    // Removes the matches that the other club has played, or is entered for.
    void leaveMatches(const Value& own) const;

    Ground _ground;
    Purse _purse;
};
