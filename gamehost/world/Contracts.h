#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class News;
class Squads;

// Lets the contracts of all footballers run out, after the manager has been told.
class Contracts {
public:
    Contracts(const Ground& ground, Squads& squads, const News& news) : _ground(ground), _squads(squads), _news(news) {}

    // Called at midnight.
    void beginDay();
    // Lets the club's footballers make their offers.
    void review();

private:
    void followOwn(Value player);
    // Makes offers for contracts, none of which would end before the present one. Returns whether there are others now.
    bool makeOffers(Value player) const;
    void end(Value player);

    Ground _ground;
    Squads& _squads;
    const News& _news;
};

// Signs the footballer for that many weeks. After that he does not talk about it again for a while.
void signContract(Value player, double now, const Value& weeks, const Value& wage);
bool isBorrowed(const Value& player);
