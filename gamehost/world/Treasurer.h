#pragma once

#include "gamehost/world/Purse.h"

#include <array>
#include <map>

class Answer;
class Sponsors;
struct Call;

// Pays what the club owes each day, and books what its matches bring.
class Treasurer {
public:
    Treasurer(const Host& host, const Sponsors& sponsors);

    // Fills the books with the weeks before the host's start.
    void writePast();
    // Called at midnight.
    void beginDay();
    // Called after each match in the own stadium.
    void bookMatch(const Value& match);

private:
    // An amount, below 0 if the club pays it, and what it is for.
    using Payment = std::pair<double, Posting>;
    // Returns what wages, buildings and the youth cost in one day, as sums below 0.
    QList<Payment> dailyCosts() const;
    // Answers the balance sheets of the weeks, with a forecast in the present one.
    void answerWeeks(const Call& call, Answer& answer) const;
    // Returns what the club will have in a week, by what it earns and owes now.
    double forecast() const;
    // Returns what the match's visitors have paid for their tickets, and for food.
    std::array<Payment, 2> incomeOf(const Value& match) const;

    // Payments by their times.
    using Past = std::multimap<double, Payment>;
    double beginOfPast() const;
    // Adds what no other page tells of: wages, upkeep, the sponsor, a building a week, and the tickets of earlier seasons.
    void makeUp(Past& past) const;
    // Adds the same matches, sales, transfers, prizes and deals with the bank as other pages have.
    void addKnown(Past& past) const;
    // Adds what the club has paid for things that are still under way, and may get back.
    void addUnfinished(Past& past) const;
    // Enters the payments, so that the books end with the money that the club has now.
    void enter(const Past& past) const;

    Host _host;
    Purse _purse;
    const Sponsors& _sponsors;
};

// Returns how many have come to a match. Managers who challenge each other play without visitors.
int visitorsOf(const Value& match);
// Returns what the visitors of a match have paid for their tickets.
double ticketIncome(const Value& match);
