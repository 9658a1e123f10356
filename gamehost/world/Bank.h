#pragma once

#include "gamehost/world/Purse.h"

class News;
struct Call;

// Investments and loans of the player's club.
class Bank {
public:
    Bank(const Ground& ground, const News& news);

    // Called at midnight.
    void beginDay();

private:
    void invest(const Call& call, Answer& answer);
    void cancelInvestment(const Call& call, Answer& answer);
    void borrow(const Call& call, Answer& answer);
    void payBack(const Call& call, Answer& answer);
    // Pays the invested money back. The profit lies in the news until the player takes it.
    void endInvestment(const Value& deal);
    void payRate(Value loan);
    int daysSince(const Value& deal) const;
    // Returns how many rates are still to be paid: one a week, until the loan has run for as long as was agreed.
    int ratesLeft(const Value& loan) const;
    void close(const Value& deal);

    // Whether the bank makes the deal. Refuses the call when there are enough of that kind, or the amount is out of the
    // bank's bounds.
    bool isOffered(const Call& call, const QString& type, Answer& answer) const;
    Value add(const QString& type, double amount, const Value& rate, int weeks) const;
    Value deal(const Call& call, const QString& type) const;

    Ground _ground;
    const News& _news;
    Purse _purse;
};
