#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Squads;

// Keeps the clubs of real leagues. Nobody manages them: each has sixteen footballers, and always the same line-up.
class TopTeams {
public:
    TopTeams(const Host& host, const Squads& squads) : _host(host), _squads(squads) {}

    // Whether the club on that side of the match is one of them.
    static bool isTopTeam(const Value& match, int side);

    QList<Value> squad(const Value& clubId);
    Value lineUp(const Value& match, const Value& clubId);

private:
    Host _host;
    const Squads& _squads;
};
