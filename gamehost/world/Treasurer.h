#pragma once

#include "gamehost/world/Purse.h"

#include <array>

class Squads;

// Pays what the club owes each day, and counts what its matches bring.
class Treasurer {
public:
    Treasurer(const Ground& ground, Squads& squads);

    // Fills the books with the weeks before the host's start. `sponsor` is what he pays a day.
    void writePast(double sponsor);
    // Called at midnight.
    void beginDay();
    // Must follow a match in the own stadium.
    void countTickets(const Value& match);

private:
    using Payment = std::pair<double, Posting>;
    // Returns the wages and the upkeep of one day.
    QList<Payment> dailyCosts() const;
    // Returns what the match's visitors have paid, and what they have eaten.
    static std::array<Payment, 2> incomeOf(const Value& match);

    Ground _ground;
    Squads& _squads;
    Purse _purse;
};

// Returns what the home side has earned with the match.
double ticketIncome(const Value& match);
