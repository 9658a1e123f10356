#pragma once

#include "gamehost/world/Purse.h"

class Answer;
class News;
struct Call;

// Keeps the sponsors, who offer the player's club money for their name on its shirts. The player chooses one of three.
class Sponsors {
public:
    Sponsors(const Ground& ground, const News& news);

    // Ends a contract that is over, and makes room for other offers.
    void moveOn();
    // Returns what that column of the contract pays, with what the PR manager gets on top.
    double income(const QString& column) const;
    // Called at midnight.
    void beginDay();
    // Pays the bonus that some sponsors give for a victory.
    void countVictory(const Value& match);
    // Replaces all offers. Returns the new ones.
    QList<Value> renewOffers();

private:
    void accept(const Call& call, Answer& answer);
    // Answers with other offers in place of those there are, or of a contract.
    void renew(const Call& call, Answer& answer);
    Value contract() const;
    // Writes the sponsor, or nobody, into the own club's row, and returns that.
    Value wear(const Value& sponsor) const;
    void tell(const QString& name, const Value& contract) const;

    Ground _ground;
    Purse _purse;
    const News& _news;
    // How often there were new offers. It seeds the next ones.
    int _renewals = 0;
};
