#pragma once

#include "runtime/value/Value.h"

#include <QString>

class RPCRequest;

// Names one league of one season. Its country is in capitals.
struct LeagueId {
    QString sCcode;
    int nSeason = 0;
    int nLayer = 0;
    int nDivision = 0;

    // That of the own club, now.
    static LeagueId own();
    // By which the server finds its matches and players.
    Value columns() const;
    // Its clubs, as the table has them.
    Ref<RPCRequest> request() const;
    bool isSet() const { return !sCcode.isEmpty(); }
};
