#pragma once

#include "gamehost/world/Host.h"

#include <QList>

class Answer;
class Matches;
class Squads;
struct Call;

// Counts what a club's profile tells of it in figures: squad, staff, transfers, series and highest results.
class ClubFigures {
public:
    ClubFigures(const Host& host, Squads& squads, const Matches& matches);

private:
    void answer(const Call& call, Answer& answer);
    Value ofStaff(const Value& club) const;
    Value ofTransfers(const Value& club) const;
    // Returns the club's series of victories and defeats, and its highest results.
    Value ofMatches(const Value& club) const;
    // Makes up records from the club's first season if that ended before the host started, since no rows tell its
    // matches. Returns none for a younger club.
    Value inventedRecords(const Value& club) const;

    Host _host;
    Squads& _squads;
    const Matches& _matches;
    // When the host started.
    const double _hostStart;
};
