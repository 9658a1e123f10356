#pragma once

#include "gamehost/world/Rewards.h"

class News;
struct Call;

// Scratch cards and the raffle, which is drawn again and again.
class Lottery {
public:
    Lottery(const Ground& ground, const News& news);

    void moveOn();
    // Gives one more ticket for the raffle, on each day on which the player comes.
    void countVisit() const;

private:
    void buy(const Call& call, Answer& answer);
    void scratch(const Call& call, Answer& answer);
    void redeem(const Call& call, Answer& answer);
    Value addTicket() const;
    void draw(Value raffle);
    Value ticket(const Call& call, const QString& status) const;

    Ground _ground;
    const News& _news;
    Purse _purse;
    Rewards _rewards;
};
