#pragma once

#include "gamehost/world/Purse.h"

class News;
struct Call;

// Investments and loans of the player's club.
class Bank {
public:
    Bank(const Host& host, const News& news);

    // Changes the terms with the club's finance director.
    void moveOn();
    // Called at midnight.
    void beginDay();

private:
    void invest(const Call& call, Answer& answer);
    void cancelInvestment(const Call& call, Answer& answer);
    void borrow(const Call& call, Answer& answer);
    void payBack(const Call& call, Answer& answer);
    // Pays the invested money back. The profit lies in the news until the player takes it.
    void endInvestment(const Value& investment);
    void payInstalment(Value loan);
    // Returns for how many days an investment or a loan has run.
    int ageOf(const Value& deal) const;
    // Returns how many weekly instalments are still to come.
    int instalmentsLeft(const Value& loan) const;
    void close(const Value& deal);

    // Returns whether the bank agrees to another investment or loan. Refuses the call if the club has too many of that
    // type, or if the amount is out of bounds.
    bool agrees(const Call& call, const QString& type, Answer& answer) const;
    Value add(const QString& type, double amount, const Value& interestRate, int weeks) const;
    // Returns the investment or loan that the call names; undefined if there is none of that type.
    Value dealOf(const Call& call, const QString& type) const;

    Host _host;
    const News& _news;
    Purse _purse;
    // How good the finance director is for whom the terms were made, from 0 to 1. Those in the row files are for the
    // one who is there at first.
    double _directorsSkill;
};
