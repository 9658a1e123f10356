#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Squads;

// Keeps the top teams, which are clubs of real leagues. Nobody manages them: each has sixteen footballers, and always
// the same line-up.
class TopTeams {
public:
    TopTeams(const Host& host, const Squads& squads) : _host(host), _squads(squads) {}

    // Whether a club of the match is a top team: the one at home (1) or the one away (2).
    static bool isTopTeam(const Value& match, int side);

    // Returns the club's footballers, in the order of their places. They are made when first asked for.
    QList<Value> squad(const Value& clubId);
    // Returns the club's line-up for a match, as the gateway's row.
    Value lineUp(const Value& match, const Value& clubId);

private:
    Host _host;
    const Squads& _squads;
};
