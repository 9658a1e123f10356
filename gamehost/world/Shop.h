#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Purse.h"
#include "gamehost/world/Rewards.h"

#include <QSet>

class News;
struct Call;

// Sells offers for stars, and gives the player the stars that he has bought in the phone's store.
class Shop {
public:
    // Answers the shop's calls from now on.
    Shop(const Host& host, const News& news);

    // Counts down the days of a premium account, and ends it after the last one.
    void moveOn();

private:
    void buyPacks(const Call& call, Answer& answer);
    void buyCard(const Call& call, Answer& answer);
    // Sells an offer that only this player has. It is gone then.
    void buyPersonalOffer(const Call& call, Answer& answer);
    // Sells an offer with several things in it, which all players have.
    void buyGlobalOffer(const Call& call, Answer& answer);
    void buyPremium(const Call& call, Answer& answer);
    // Thanks in the news for days of premium that the player has bought.
    void thankForPremium(const Value& days) const;
    // Answers with all upgrades of buildings, and how far the club has them.
    void answerUpgrades(Answer& answer) const;
    void bookBoughtStars(const Call& call, Answer& answer);
    void redeemVoucher(const Call& call, Answer& answer);

    // Adds the stars to the list of what the player has bought with money. `paid` has price and currency.
    void notePurchase(const Value& package, const Value& paid);

    // Takes the price of the offer that has this id in that column. Returns the offer; undefined if the call is
    // refused.
    Value payFor(const QString& table, const QString& column, const Value& id, const QString& priceColumn,
                 Answer& answer);

    int premiumDaysLeft() const;

    Host _host;
    const News& _news;
    Purse _purse;
    Deck _deck;
    Rewards _rewards;
    int _lastPremiumDays = premiumDaysLeft();
    // The tokens of the receipts for which the player has got his stars.
    QSet<QString> _bookedTokens;
};
