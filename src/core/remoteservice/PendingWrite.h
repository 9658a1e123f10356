#pragma once

#include "core/remoteservice/OnRefusal.h"
#include "core/remoteservice/Order.h"

// Sends an order of the player's, in one member of his screen. The answer is always heard:
//
//     PendingWrite _buying;
//     _buying.start(CardGateway::buy(nCard, false), {this, &GUICardShop::onBought});
//
// If the screen is gone by then, the player still reads why the order was refused. Nobody pays twice:
//
// - If the answer is lost, the client finds out by the order's trace whether it was done. Until then isRunning() stays
//   true, and the button disabled.
// - If the player leaves during a slow order, comes back and orders the same again, that sends nothing: it waits for
//   the answer to the first one.
//
// A question is sent by a PendingRead.
class PendingWrite {
public:
    PendingWrite() = default;
    PendingWrite(PendingWrite&& other) noexcept = default;
    // Leaves the running order to itself, as the destructor does: "_buying = {};".
    PendingWrite& operator=(PendingWrite&& other) noexcept;
    ~PendingWrite();

    // Sends the order, and leaves the one before it to itself. The answer may come inside start(). If it was lost but
    // the order was done, onResult gets no rows; the stores are up to date by then. If the order is refused, the player
    // reads why, unless onRefusal is toldBy() or untold(). sLoading names the wait, for developers only.
    void start(const Order& order, const ResponseCallback& onResult, const OnRefusal& onRefusal = {},
               const QString& sLoading = {});
    bool isRunning() const;

private:
    class Writer;

    void leave();

    Ref<Writer> _writer;
};
