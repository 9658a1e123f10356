#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

// The matches of all clubs.
class Matches {
public:
    explicit Matches(const Ground& ground);

    // Those of one club in the order of their kick-offs.
    QList<Value> of(const Value& club) const;
    // The one that the club plays next, else its last.
    Value next(const Value& club) const;

private:
    Ground _ground;
};

// 1 for the home side, 2 for the guests, 0 when the club plays elsewhere.
int sideOf(const Value& match, const Value& club);
