#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Squads;

// Keeps the clubs of real leagues. Nobody manages them: each has sixteen footballers, and always the same line-up.
class TopTeams {
public:
    TopTeams(const Ground& ground, const Squads& squads) : _ground(ground), _squads(squads) {}

    // Whether the club on that side of the match is one of them.
    static bool isTopTeam(const Value& match, int side);

    QList<Value> squad(const Value& clubId);
    Value lineUp(const Value& match, const Value& clubId);

private:
    Ground _ground;
    const Squads& _squads;
};
