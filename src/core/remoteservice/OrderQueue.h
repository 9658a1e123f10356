#pragma once

#include "runtime/base/Callback.h"

// Lets the player's orders leave one by one, each once the client knows what became of the one before it. If the answer
// to an order is lost, the client finds out by its trace whether it was done (Trace.h). Another order that left
// meanwhile could blur that trace: stars, money and lists do not say which order has changed them. An order that only
// sets a value has no trace and does not come here.
class OrderQueue : public Object {
public:
    // Returns the queue of the player who is logged in.
    static OrderQueue* getInstance();

    // Calls send when it is the order's turn, which may be at once. The turn lasts until endTurn().
    void add(const Object* order, const Callback<>& send);
    // Ends the order's turn, once the news that came with its answer have been told.
    void endTurn(const Object* order);
    // Whether another order may have changed what this one's trace reads.
    bool isBlurred(const Object* order) const;
    // Whether the player has gone on without waiting for the order, perhaps to another club.
    bool isLeftBehind(const Object* order) const;

    // Notes that the answer to an order is lost. Until its turn ends, its sender finds out whether it was done.
    void noteLost(const Object* order);
    bool isAnyLost() const { return std::ranges::any_of(_onTheWay, &Turn::isLost); }

    // Sends all orders that wait, in their order, and without waiting for answers: the player logs out, leaves the game,
    // or goes to another of his clubs.
    void sendAll();
    // Registers a function for sendAll(): it sends the orders that its owner would have made later, one after another.
    void whenLeaving(const Callback<>& sendRest);

    // Notes that nobody knows whether an order was done. What it changes must not be taken for the trace of another
    // order. The journey is an object that lives as long as the order is on its way, and may still arrive.
    void noteInDoubt(const Object* journey);
    // Notes the same of an order that is no longer on its way. Those that wait leave together now: over a dead line each
    // of them would keep the next one waiting for two minutes.
    void noteInDoubt();
    // Notes that the stores have been read anew. They know by now what the orders in doubt have changed, except for
    // those that are still on their way.
    void noteStoresUpToDate();

private:
    struct Turn {
        const Object* order;
        Callback<> send;
        bool isLeftBehind = false;
        bool isBlurred = false;
        bool isLost = false;
    };

    bool is(bool Turn::*state, const Object* order) const;
    // Whether no order has to be waited for.
    bool mayLeave() const { return std::ranges::all_of(_onTheWay, &Turn::isLeftBehind); }
    void leave(Turn turn);
    void leaveTogether();

    QList<Turn> _waiting;
    // The orders that have left, and of which nobody knows yet what became of them.
    QList<Turn> _onTheWay;
    std::vector<Callback<>> _sendersOfRest;
    // The journeys of the orders in doubt; an empty Weak for an order that is no longer on its way.
    std::vector<Weak<const Object>> _inDoubt;
};
