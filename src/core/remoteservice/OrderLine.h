#pragma once

#include "runtime/base/Callback.h"

// What the player orders leaves one by one, each once the client knows what became of the one before it. So no other order changes
// the mark by which it finds out about one whose answer is lost.
class OrderLine : public Object {
public:
    // Of the player who is logged in.
    static OrderLine* getInstance();

    // Calls when it is his turn, which may be at once. It lasts until next().
    void add(const Callback<>& order);
    // Once the news that came with the answer have been told.
    void next();
    // He logs out, and nobody waits any more.
    void sendAll();

private:
    void onNext();

    bool _isTaken = false;
    QList<Callback<>> _waiting;
};
