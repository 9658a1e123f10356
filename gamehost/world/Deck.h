#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Answer;

// The cards and the unopened packs that the player's club holds. Cards are named by their ids.
class Deck {
public:
    explicit Deck(const Host& host) : _host(host) {}

    // Whether the club has such a card that is not in play already.
    bool canPlay(const Value& card) const;
    // Uses a card up. Refuses the call and returns false if the club can play none.
    bool use(Answer& answer, const Value& card);
    // Lays a card into a slot, where it waits to take effect, and takes back the one that lay there. Matches and
    // training sessions have such slots. 0 stands for no card. Refuses the call and returns false if the new one can't
    // be played.
    bool exchange(Answer& answer, const Value& old, const Value& card);
    // Uses up a card that has waited in a slot. This answers no call, so the client hears of it with its next one.
    void spend(const Value& card);

    void add(Answer& answer, const Value& card, int count = 1);
    // Adds a pack of that kind, a row of "boosterpack".
    void addPack(Answer& answer, const Value& kind);
    // Removes a pack that the club holds, a row of "v_card_deck_booster".
    void removePack(Answer& answer, const Value& pack);

private:
    // Returns the row that counts the club's cards of that kind; undefined if it never had one.
    Value stack(const Value& card) const;
    void tellPackCount(Answer& answer) const;

    Host _host;
};
