#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"

struct Call;

// Investments and loans of the player's club.
class Bank {
public:
    explicit Bank(const Ground& ground);

private:
    void invest(const Call& call, Answer& answer);
    void cancelInvestment(const Call& call, Answer& answer);
    void lend(const Call& call, Answer& answer);
    void redeem(const Call& call, Answer& answer);

    // Refuses the call when there are enough of that kind, or the amount is out of the bank's bounds.
    bool isOffered(const Call& call, const QString& type, Answer& answer) const;
    Value add(const QString& type, double amount, double rate, int weeks) const;
    Value deal(const Call& call, const QString& type) const;

    Ground _ground;
    Purse _purse;
};
