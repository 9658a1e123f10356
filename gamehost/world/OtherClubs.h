#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Dice;
class Squads;

// Lets the clubs of other managers live, so that no table stands still. They follow cheap rules: now and then one gets
// a little better or worse, and the player's rivals trade with each other.
class OtherClubs {
public:
    OtherClubs(const Host& host, Squads& squads) : _host(host), _squads(squads) {}

    // Called at midnight.
    void beginDay();
    // Called once the player has won his league. Lets the best clubs of his next one become about as strong as his.
    void followChampion();

private:
    // Returns the other clubs of the player's league.
    QList<Value> rivals() const;
    // Lets two clubs of the player's league exchange footballers of the same position, so that neither lacks one.
    void trade(Dice& dice);
    // Lets the club have the footballer of another one, for what he is worth.
    void buy(const Value& club, const Value& player);

    Host _host;
    Squads& _squads;
};
