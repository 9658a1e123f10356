#pragma once

#include "gamehost/world/Rewards.h"

class News;
struct Call;

// The lottery booth with its scratch cards, and the raffle ("tombola"), which is drawn every day.
class Lottery {
public:
    Lottery(const Host& host, const News& news);

    // Draws the raffles that are due, and gives the player the free scratch card of a new day.
    void moveOn();
    // Called on each day on which the player comes. It brings him one more ticket for the raffle.
    void countVisit() const;

private:
    void drawRaffles();
    void giveFreeScratchCard() const;
    void buyScratchCards(const Call& call, Answer& answer);
    void scratch(const Call& call, Answer& answer);
    void redeem(const Call& call, Answer& answer);
    // Adds a scratch card with a prize.
    Value addScratchCard() const;
    // Returns the scratch card that the call names; undefined unless it has this status.
    Value scratchCardOf(const Call& call, const QString& status) const;
    // Returns the footballer whom the card makes better. If he has left the club, the card is for another one from now on.
    Value footballerOf(Value card) const;
    void draw(Value raffle);

    Host _host;
    const News& _news;
    Purse _purse;
    Rewards _rewards;
};
