#pragma once

#include "runtime/base/Callback.h"

// What the player orders leaves one by one, each once the client knows what became of the one before it. So no other order changes
// the mark by which it finds out about one whose answer is lost. That takes an answer's time for each, and is for what costs
// something or makes something new: stars, money and lists do not say which order has changed them.
//
// Orders whose marks cannot blur each other leave together: the same one for several rows, such as ten friends to be removed. Their calls
// differ in nothing but the rows' numbers, and their traces read these rows and can always tell. What only sets a value has no mark and
// does not come here.
class OrderLine : public Object {
public:
    // Of the player who is logged in.
    static OrderLine* getInstance();

    // What an order does, and the row to which it does so, if that row has its mark.
    struct Deed {
        QString sKind;
        QString sRow;
    };

    // Calls when it is the order's turn, which may be at once. The turn lasts until next().
    void add(const Object* order, const Callback<>& leave, const Deed& deed = {});
    // Once the news that came with the answer have been told.
    void next(const Object* order);
    // Another order may have changed its mark all the same.
    bool isBlurred(const Object* order) const;
    // He has gone on without waiting for it, and perhaps to another club.
    bool isLeftBehind(const Object* order) const;

    // He logs out or goes to another of his clubs. All that waits leaves before he does, in its order, and nothing waits for it any more.
    void sendAll();
    // Who orders one step after the other sends the rest of them when he hears of that.
    void whenLeaving(const Callback<>& sendRest);

    // An order was given up that may still arrive, for as long as this object lives; nullptr where it has arrived, if at all. What it takes
    // is no mark of another one, until the stores hold that too.
    void goesAstray(const Object* journey);
    void isUpToDate();

private:
    struct Turn {
        const Object* order;
        Callback<> leave;
        Deed deed;
        bool isLeftBehind = false;
        bool isBlurred = false;
    };

    bool is(bool Turn::*state, const Object* order) const;
    bool mayLeave(const Turn& turn) const;
    void leave(Turn turn);

    QList<Turn> _waiting;
    // Nobody knows yet what became of these.
    QList<Turn> _onTheWay;
    std::vector<Callback<>> _leaving;
    std::vector<Weak<const Object>> _astray;
};
