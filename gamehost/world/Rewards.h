#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Purse.h"

// Gives the player's club what quests, news and tickets promise.
class Rewards {
public:
    explicit Rewards(const Host& host) : _host(host), _purse(host), _deck(host) {}

    // Gives the rewards of a call. Its answer tells the client of them.
    void give(Answer& answer, const Value& rewards);
    // Gives the rewards for what happens by itself. The client hears of them with its next answer.
    void collect(const Value& rewards);
    // Gives a reward of that type: "money", "stars", "career_points", "matchpoints", days of premium ("pa"), "card" or
    // "boosterpack", which some rows call "booster". The id is that of the card or pack.
    void give(Answer& answer, const QString& type, int amount, const Value& id);
    // Gives career points. The category is what the player has done for them: "card", "misc" for a visit … Where that
    // isn't enough, the trigger tells more, such as "employee_hired".
    void giveCareerPoints(Answer& answer, int points, const QString& category, const QString& trigger = {});

private:
    void givePremium(Answer& answer, int days);

    Host _host;
    Purse _purse;
    Deck _deck;
};
