#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Purse.h"
#include "gamehost/world/Rewards.h"

#include <QSet>

class News;
struct Call;

// Sells for stars, and books the stars that the phone's store has sold.
class Shop {
public:
    Shop(const Ground& ground, const News& news);

    // Ends a premium account whose days are over.
    void moveOn();

private:
    void buyPacks(const Call& call, Answer& answer);
    void buyCard(const Call& call, Answer& answer);
    void buyPersonal(const Call& call, Answer& answer);
    void countDown();
    void buyBundle(const Call& call, Answer& answer);
    void bookPremium(const Call& call, Answer& answer);
    // Thanks in the news for days of premium that the player has bought.
    void thankForPremium(const Value& days) const;
    void listUpgrades(Answer& answer) const;
    void bookStars(const Call& call, Answer& answer);
    void redeem(const Call& call, Answer& answer);

    // Lists the package among those that the player has paid with money.
    void listOrder(const Value& package, const Value& receipt);

    // Takes the price of the offer that the call names. Returns the offer; undefined for a call that is refused.
    Value sell(const QString& table, const QString& column, const Value& id, const QString& price, Answer& answer);

    int premiumDays() const;

    Ground _ground;
    const News& _news;
    Purse _purse;
    Deck _deck;
    Rewards _rewards;
    int _premiumDays = premiumDays();
    // The receipts that were booked. Each is worth something once.
    QSet<QString> _receipts;
};
