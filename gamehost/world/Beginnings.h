#pragma once

#include "gamehost/world/Purse.h"

class Leagues;
class Matches;
class Squads;

// Turns the row files' club, which is in its fifth season, into a new one. The new club is small, has no past, and
// begins with a season in the lowest league. What a new club has stands in the row "host_beginner".
class Beginnings {
public:
    explicit Beginnings(const Host& host) : _host(host), _purse(host) {}

    // Returns a new club's columns. The number chooses its name and its colours.
    static Value newClub(const Rows& rows, const Value& looksNumber);

    // Gives the club footballers and staff of its own.
    void gatherPeople(const Squads& squads) const;
    // Gives the club a place in the lowest league, among clubs that it can beat.
    void joinLeague(Leagues& leagues) const;
    // Removes what the former club had, and gives the new one its money. Must follow the drawing of the season, whose
    // matches stay.
    void beginClub();
    // Arranges the club's first match, which begins when the manager has had time to line up.
    void arrangeMatch(Leagues& leagues, const Matches& matches) const;

private:
    // Removes all rows of what the former club had, has done and has planned.
    void clearPast() const;
    void chooseStaff() const;
    // Removes the matches of former seasons, and takes the new manager out of those that are over.
    void leaveMatches(const Value& own) const;

    Host _host;
    Purse _purse;
};
