#pragma once

#include "gamehost/world/Purse.h"

class Answer;
class News;
struct Call;

// Keeps the sponsors, who offer the player's club money for their name on its shirts. The player chooses one of three.
class Sponsors {
public:
    Sponsors(const Host& host, const News& news);

    // Brings new offers when the contract has run out, or the old offers have.
    void moveOn();
    // Returns what the contract pays under that column, such as "inc_base" for a day, with the PR manager's bonus.
    double income(const QString& column) const;
    // Called at midnight. Pays for the day.
    void beginDay();
    // Returns what the contract pays for winning that match: a bonus in the league and in the cup.
    double bonusFor(const Value& match) const;
    void payForVictory(const Value& match);
    // Replaces all offers. Returns the new ones.
    QList<Value> renewOffers();

private:
    void acceptOffer(const Call& call, Answer& answer);
    // Gives up the present offers, or the contract, and answers with new offers.
    void exchangeOffers(const Call& call, Answer& answer);
    Value contract() const;
    // Puts the sponsor's name on the shirts; an undefined value clears them. Returns the own club's row.
    Value setShirtSponsor(const Value& sponsor) const;
    void tellNews(const QString& name, const Value& contract) const;

    Host _host;
    Purse _purse;
    const News& _news;
    // How often there were new offers. It seeds the next ones.
    int _renewals = 0;
};
