#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

// The reason why money moves.
struct Posting {
    // A word for which the cashbook has a text: "tickets", "building", "misc" …
    QString category;
    // The name that this text tells, such as a footballer's or a building's.
    QString info = {};
    // Whether it comes every hour. All of a day then stand in one line.
    bool isHourly = false;
};

// Keeps the accounts of the player's club: the cashbook, and the sheets of the day, the week and the season.
class Book {
public:
    explicit Book(const Host& host) : _host(host) {}

    // Enters money that has just come, or that has gone if the amount is below 0. `balance` is what the club has now.
    void enter(const Posting& posting, double amount, double balance) const;

private:
    // Returns the sheet of the period that began at `start`. The first money that moves in a period opens its sheet,
    // with the balance from before.
    Value openSheet(const QString& table, double start, double balance) const;
    double startOfSeason(double time) const;

    // The host's rows, gateway and clock.
    Host _host;
};
