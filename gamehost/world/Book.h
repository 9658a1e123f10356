#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

// The reason why money moves: a word for which the cashbook has a line, and the name that stands in that line: a
// footballer's, a building's, a job's.
struct Posting {
    QString category;
    QString info = {};
    // Whether it comes every hour, and has one line a day.
    bool isHourly = false;
};

// Keeps the accounts of the player's club: the cashbook, and the sheets of the day, the week and the season.
class Book {
public:
    explicit Book(const Ground& ground) : _ground(ground) {}

    // Counts money that has just come, or gone where the amount is below 0, and what the club has since.
    void enter(const Posting& posting, double amount, double balance) const;

private:
    // Returns the sheet of the period that began then. It follows the one before when the first money moves in it.
    Value sheet(const QString& table, double start, double balance) const;
    double startOfSeason(double time) const;

    Ground _ground;
};
