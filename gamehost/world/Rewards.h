#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Purse.h"

// Gives the player's club what quests, news and tickets promise.
class Rewards {
public:
    explicit Rewards(const Ground& ground) : _ground(ground), _purse(ground), _deck(ground) {}

    void give(Answer& answer, const Value& rewards);
    // "money", "stars", "career_points", "card" or "boosterpack"; the id is that of the card or pack.
    void give(Answer& answer, const QString& type, int amount, const Value& id);

private:
    Ground _ground;
    Purse _purse;
    Deck _deck;
};
