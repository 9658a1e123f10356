#pragma once

#include "runtime/value/Value.h"

#include <QString>

// Names one league of one season. Its country is in capitals.
struct LeagueId {
    QString sCcode;
    int nSeason = 0;
    int nLayer = 0;
    int nDivision = 0;
    // The country as it was received. The matches of youth leagues are asked for by it.
    QString sReceivedCcode = {};

    bool operator==(const LeagueId& other) const
    {
        return sCcode == other.sCcode && nSeason == other.nSeason && nLayer == other.nLayer &&
               nDivision == other.nDivision;
    }

    // Returns the league in which the own club plays now.
    static LeagueId own();
    // Reads the arguments with which the screen of a league is opened. Either they are a country, a season, a layer and
    // a division, or there is only one, by which a link means the own league.
    static LeagueId fromArguments(const Value& args);
    Value arguments() const { return Value::list({sCcode, nSeason, nLayer, nDivision}); }
    // Returns the columns by which the server finds the league's matches and footballers.
    Value columns() const;

    // Whether a club of this league is the player's own. Clubs of other countries may have the same id.
    bool isOwnClub(qint64 nClubId) const;
    bool isSet() const { return !sCcode.isEmpty(); }
};
