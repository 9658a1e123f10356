#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class News;
class Squads;

// Lets the contracts of all footballers run out, after the manager has been told.
class Contracts {
public:
    Contracts(const Host& host, Squads& squads, const News& news) : _host(host), _squads(squads), _news(news) {}

    // Looks after all contracts. Called at midnight.
    void beginDay();
    // Lets all footballers of the player's club make their offers. Called once, since the row files have none.
    void makeAllOffers();

private:
    // Ends the contract of a footballer of the player's club if its time is over. Before that, brings his offers up to
    // date, and tells the manager a week ahead.
    void checkContract(Value player);
    // Lets a footballer offer contracts of several lengths. An offer is valid if it ends later than his present
    // contract. Returns whether this has changed for one of them.
    bool makeOffers(Value player) const;
    // Ends a contract that has run out. The footballer goes to another club, unless his own can't play without him.
    void end(Value player);

    Host _host;
    Squads& _squads;
    const News& _news;
};

// Signs the footballer for that many weeks, which ends his offers.
void signContract(Value player, double now, const Value& weeks, const Value& wage);
// Whether the footballer is on loan.
bool isBorrowed(const Value& player);
