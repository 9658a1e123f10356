#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Purse.h"

struct Call;

// Gives the club its cards: it opens packs and buys; some cards are nothing but a gift to redeem.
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
    quint32 _opened = 0;
};
