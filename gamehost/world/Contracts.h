#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class News;
class Squads;

// The contracts of all players run out, after the manager has been told.
class Contracts {
public:
    Contracts(const Ground& ground, Squads& squads, const News& news) : _ground(ground), _squads(squads), _news(news) {}

    // At midnight.
    void beginDay();
    // What the own players offer now.
    void review();

private:
    void followOwn(Value player);
    // None that would end before the one he has. Says whether another one counts now.
    bool makeOffers(Value player) const;
    void end(Value player);

    Ground _ground;
    Squads& _squads;
    const News& _news;
};

// Who has signed for that many weeks does not talk about it again for a while.
void signContract(Value player, double now, const Value& weeks, const Value& wage);
bool isBorrowed(const Value& player);
