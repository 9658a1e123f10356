#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Answer;
struct Call;

// Those who offer the player's club money for their name on its shirts. One of three is chosen.
class Sponsors {
public:
    explicit Sponsors(const Ground& ground);

    // A contract that is over makes room for other offers.
    void moveOn();

private:
    void accept(const Call& call, Answer& answer);
    // Other offers in place of those there are, or of a contract.
    void renew(const Call& call, Answer& answer);
    QList<Value> makeOffers();

    Ground _ground;
    int _renewals = 0;
};
