#pragma once

#include "gamehost/world/Purse.h"

#include <array>

class Squads;

// Pays what the club owes each day, and books what its matches bring.
class Treasurer {
public:
    Treasurer(const Host& host, Squads& squads);

    // Fills the books with the weeks before the host's start. `fromSponsor` is what the sponsor pays a day.
    void writePast(double fromSponsor);
    // Called at midnight.
    void beginDay();
    // Called after each match in the own stadium.
    void bookMatch(const Value& match);

private:
    // An amount, below 0 if the club pays it, and what it is for.
    using Payment = std::pair<double, Posting>;
    // Returns the wages and the upkeep of one day, as sums below 0.
    QList<Payment> dailyCosts() const;
    // Returns what the match's visitors have paid for their tickets, and for food.
    static std::array<Payment, 2> incomeOf(const Value& match);

    Host _host;
    Squads& _squads;
    Purse _purse;
};

// Returns what the visitors of a match have paid for their tickets. Managers who challenge each other play without
// visitors.
double ticketIncome(const Value& match);
