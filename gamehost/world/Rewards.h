#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Purse.h"

// Gives the player's club what quests, news and tickets promise.
class Rewards {
public:
    explicit Rewards(const Ground& ground) : _ground(ground), _purse(ground), _deck(ground) {}

    void give(Answer& answer, const Value& rewards);
    // Gives the rewards of what happens between two calls.
    void collect(const Value& rewards);
    // Gives a reward of that type: "money", "stars", "career_points", "matchpoints", days of premium ("pa"), "card" or
    // "boosterpack"; the id is that of the card or pack.
    void give(Answer& answer, const QString& type, int amount, const Value& id);
    // Gives career points. The client tells the player for what he gets them: "card", "misc" for his visit …
    void giveCareerPoints(Answer& answer, int points, const QString& category, const QString& trigger = {});

private:
    void givePremium(Answer& answer, int days);

    Ground _ground;
    Purse _purse;
    Deck _deck;
};
