#pragma once

#include "runtime/base/Callback.h"

// Lets the player's orders leave one by one, each once the client knows what became of the one before it. So no other
// order changes the mark by which the client finds out about an order whose answer is lost. The line takes an answer's
// time for each order, and is for orders that cost something or make something new: stars, money and lists do not say
// which order has changed them.
//
// Orders whose marks cannot blur each other leave together: the same order for several rows, such as ten friends to be
// removed. Their calls differ in nothing but the rows' numbers, and their traces read these rows and can always tell.
// An order that only sets a value has no mark and does not come here.
class OrderLine : public Object {
public:
    // Returns the line of the player who is logged in.
    static OrderLine* getInstance();

    // What an order does, and the row to which it does so, if that row has its mark.
    struct Deed {
        QString sKind;
        QString sRow;
    };

    // Calls when it is the order's turn, which may be at once. The turn lasts until next().
    void add(const Object* order, const Callback<>& leave, const Deed& deed = {});
    // Ends the order's turn, once the news that came with its answer have been told.
    void next(const Object* order);
    // Whether another order may have changed this one's mark all the same.
    bool isBlurred(const Object* order) const;
    // Whether the player has gone on without waiting for the order, perhaps to another club.
    bool isLeftBehind(const Object* order) const;

    // Sends all orders that wait, in their order, and without waiting for answers: the player logs out, or goes to
    // another of his clubs.
    void sendAll();
    // Registers a sender of several orders, one after the other, who then sends the rest of them at once when the
    // player leaves.
    void whenLeaving(const Callback<>& sendRest);

    // Notes that an order was given up, which may arrive for as long as its journey lasts; nullptr if that is over. A
    // change that it causes must not be taken for the mark of another order.
    void goesAstray(const Object* journey);
    // Notes that the stores have been read anew. Orders whose journey is over change nothing any more.
    void noteStoresUpToDate();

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
    // Orders of which nobody knows yet what became of them.
    QList<Turn> _onTheWay;
    std::vector<Callback<>> _leaving;
    // The journeys of the orders that were given up; empty where they are over.
    std::vector<Weak<const Object>> _astray;
};
