#pragma once

#include "gamehost/world/Rewards.h"

struct Call;

// Scratch cards and the raffle, which is drawn again and again.
class Lottery {
public:
    explicit Lottery(const Ground& ground);

    void moveOn();

private:
    void buy(const Call& call, Answer& answer);
    void scratch(const Call& call, Answer& answer);
    void redeem(const Call& call, Answer& answer);
    Value addTicket() const;
    Value ticket(const Call& call, const QString& status) const;

    Ground _ground;
    Purse _purse;
    Rewards _rewards;
};
