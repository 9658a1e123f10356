#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Answer;

// The cards and the unopened packs that the player's club holds.
class Deck {
public:
    explicit Deck(const Ground& ground) : _ground(ground) {}

    bool canPlay(const Value& card) const;
    // Takes one card for good. Refuses the call when none can be played.
    bool use(Answer& answer, const Value& card);
    // Lays a card into a slot, such as a match's, where it waits to take effect, and takes back the one that lay there.
    // 0 stands for no card. Refuses the call when the new one cannot be played.
    bool exchange(Answer& answer, const Value& old, const Value& card);
    // Uses up a card that has waited in a slot.
    void spend(const Value& card);

    void add(Answer& answer, const Value& card, int count = 1);
    void addPack(Answer& answer, const Value& pack);
    void removePack(Answer& answer, const Value& pack);

private:
    Value stack(const Value& card) const;
    void tellPacks(Answer& answer) const;

    Ground _ground;
};
