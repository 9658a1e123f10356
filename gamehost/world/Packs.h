#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Purse.h"

struct Call;

// Opens packs, sells single cards for stars, and pays out cards that are worth money.
class Packs {
public:
    explicit Packs(const Host& host);

private:
    void openPacks(const Call& call, Answer& answer);
    // Draws the cards of a pack, others each time. Returns their ids.
    QList<Value> drawCards(const Value& pack);
    void buyCard(const Call& call, Answer& answer);
    void redeemCard(const Call& call, Answer& answer);

    Host _host;
    Deck _deck;
    Purse _purse;
    // The number of packs that were opened. It seeds what is in the next one.
    quint32 _opened = 0;
};
