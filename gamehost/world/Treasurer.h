#pragma once

#include "gamehost/world/Purse.h"

class Squads;

// Pays what the club owes each day, and counts what its matches bring.
class Treasurer {
public:
    Treasurer(const Ground& ground, Squads& squads);

    // At midnight.
    void beginDay();
    // After a match in the own stadium.
    void countTickets(const Value& match);

private:
    using Payment = std::pair<double, Posting>;
    // Wages and upkeep of one day.
    QList<Payment> dailyCosts() const;
    // The books know more than this season.
    void writePast();

    Ground _ground;
    Squads& _squads;
    Purse _purse;
};

// What the home side has earned with it.
double ticketIncome(const Value& match);
