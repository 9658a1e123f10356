#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Answer;

// The money and the stars that the player's club has.
class Purse {
public:
    explicit Purse(const Ground& ground) : _ground(ground) {}

    // Refuses the call when there is not enough of either.
    bool pay(Answer& answer, double money, double stars = 0);
    void earn(Answer& answer, double money, double stars = 0);
    // What comes by itself; the client hears of it with its next answer.
    void collect(double money, double stars = 0);

private:
    // The rows that tell of it.
    QList<std::pair<QString, Value>> add(double money, double stars);

    Ground _ground;
};
