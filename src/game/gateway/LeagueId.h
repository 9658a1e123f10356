#pragma once

#include "runtime/value/Value.h"

#include <QString>

// Names one league of one season. Its country is in capitals.
struct LeagueId {
    QString sCcode;
    int nSeason = 0;
    int nLayer = 0;
    int nDivision = 0;

    bool operator==(const LeagueId&) const = default;

    // Returns the league in which the own club plays now.
    static LeagueId own();
    // Reads the arguments of a screen: a country, a season, a layer and a division, or a jump link, which means the own
    // league.
    static LeagueId fromArguments(const Value& args);
    Value arguments() const { return Value::list({sCcode, nSeason, nLayer, nDivision}); }
    // Returns the columns by which the server finds the league's matches and footballers.
    Value columns() const;

    // Whether the club is the player's own and of this league's country, as all clubs of a league are.
    bool isOwnClub(qint64 nClubId) const;
    bool isSet() const { return !sCcode.isEmpty(); }
};
