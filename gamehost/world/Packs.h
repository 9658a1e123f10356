#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Purse.h"

struct Call;

// Gives the club cards, from packs that it opens or from the shop, and money for the cards that can be redeemed.
class Packs {
public:
    explicit Packs(const Ground& ground);

private:
    void unpack(const Call& call, Answer& answer);
    // Draws the cards of a pack, others each time. Returns their ids.
    QList<Value> drawCards(const Value& pack);
    void buy(const Call& call, Answer& answer);
    void redeem(const Call& call, Answer& answer);

    Ground _ground;
    Deck _deck;
    Purse _purse;
    // The number of packs that were opened. It seeds what is in the next one.
    quint32 _opened = 0;
};
