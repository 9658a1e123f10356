#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

// Why money moves: a word that the cashbook has a line for, and whose name stands in that line: a player's, a
// building's, a job's.
struct Posting {
    QString category;
    QString info = {};
    // What comes every hour has one line a day.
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
