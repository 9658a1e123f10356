#pragma once

#include "gamehost/world/Purse.h"

// The rows tell of a club in its fifth season. A new one is small, and has nothing of the other's past.
class Beginnings {
public:
    explicit Beginnings(const Ground& ground) : _ground(ground), _purse(ground) {}

    void beginClub();

private:
    void empty() const;
    // What the other has played, or is entered for.
    void leaveMatches(const Value& own) const;

    Ground _ground;
    Purse _purse;
};
