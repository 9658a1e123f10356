#pragma once

#include "core/remoteservice/OnRefusal.h"
#include "core/remoteservice/Order.h"

// Sends an order of the player's, in one member of his screen. The answer is always heard:
//
//     PendingWrite _buying;
//     _buying.start(CardGateway::buy(nCard, false), {this, &GUICardShop::onBought});
//
// If the screen is gone by then, the player still reads why the order was refused. If the answer is lost, the client
// finds out by the order's trace whether it was done, and the write runs until then: its button stays closed, so that
// nobody pays twice. Nor does a player who leaves a slow order and comes back: while it is on its way, the same order
// again waits for its answer. A question is sent by a PendingRead.
class PendingWrite {
public:
    PendingWrite() = default;
    PendingWrite(PendingWrite&& other) noexcept = default;
    // Leaves the running order to itself, as the destructor does: "_buying = {};".
    PendingWrite& operator=(PendingWrite&& other) noexcept;
    ~PendingWrite();

    // Sends the order, and leaves the one before it to itself. The answer may come inside start(). An answer that was
    // lost has no rows, though all that a login brings has been read anew. The player reads why the order was refused,
    // unless onRefusal is toldBy() or untold(). Until the answer comes, Loading has a state of the name sLoading.
    void start(const Order& order, const ResponseCallback& onResult, const OnRefusal& onRefusal = {},
               const QString& sLoading = {});
    bool isRunning() const;

private:
    class Writer;

    void leave();

    Ref<Writer> _writer;
};
