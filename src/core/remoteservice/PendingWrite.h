#pragma once

#include "core/remoteservice/OnRefusal.h"
#include "core/remoteservice/Order.h"

// What the player does, in one member of his screen. Its answer is always heard:
//
//     PendingWrite _buying;
//     _buying.start(Remote::processData(u"buyCard"_s, {}, card),
//                   Spending::ofStars(u"text_look_cards"_s), {this, &GUICardShop::onBought});
//
// If the screen is gone by then, the player still reads why it was refused. If the answer is lost, the client finds out
// by the trace whether it was done, and the write runs until then: its button stays closed, so that nobody pays twice.
// Nor does he who leaves a slow one and comes back: while it is on its way, the same again waits for its answer. What
// only asks is a PendingRead.
class PendingWrite {
public:
    PendingWrite() = default;
    PendingWrite(PendingWrite&& other) noexcept = default;
    // "_buying = {};" leaves a write to itself, as its end does.
    PendingWrite& operator=(PendingWrite&& other) noexcept;
    ~PendingWrite();

    // The write before it is left to itself. The answer may come inside start(); one that was lost has no rows, though
    // all that a login brings has been read anew. The player reads why it was refused, unless onRefusal is toldBy() or
    // untold(). While it runs, the client waits for what the loading state names.
    void start(const Ref<RPCRequest>& request, const Trace& trace, const ResponseCallback& onResult,
               const OnRefusal& onRefusal = {}, const QString& sLoading = {});
    void start(const Order& order, const ResponseCallback& onResult, const OnRefusal& onRefusal = {},
               const QString& sLoading = {})
    {
        start(order.call, order.trace, onResult, onRefusal, sLoading);
    }
    bool isRunning() const;

private:
    class Writer;

    void leave();

    Ref<Writer> _writer;
};
