#pragma once

#include "gamehost/world/Purse.h"

// Whoever registers begins with a small club, and with nothing that its last manager has left behind.
class Beginnings {
public:
    explicit Beginnings(const Ground& ground);

    // Whether somebody has registered since.
    bool moveOn();

private:
    // Of those who can log in.
    Value newestAccount() const;
    void empty() const;
    // What the last manager has played, or entered his club for.
    void leaveMatches(const Value& own) const;

    Ground _ground;
    Purse _purse;
    int _newest;
};
