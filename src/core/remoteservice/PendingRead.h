#pragma once

#include "core/remoteservice/OnRefusal.h"
#include "core/remoteservice/RPCRequest.h"

class CallWaiter;

// Sends a screen's question to the gateway, in one member. It ends with the screen:
//
//     PendingRead _configCall;
//     _configCall.start(ShopGateway::config(), {this, &GUIShop::onConfig});
//
// The answer comes once, possibly inside start(); after drop(), or once this member is gone, it comes no more. A lost
// answer is asked for again, so that a call which changes something needs a PendingWrite.
class PendingRead {
public:
    PendingRead() = default;
    PendingRead(const PendingRead&) = delete;
    PendingRead& operator=(const PendingRead&) = delete;
    ~PendingRead() { drop(); }

    // Sends the question, and drops the one before it. The player reads why this one was refused, unless onRefusal is
    // toldBy() or untold(). Until the answer comes, Loading has a state of the name sLoading.
    void start(const Ref<RPCRequest>& request, const ResponseCallback& onResult, const OnRefusal& onRefusal = {},
               const QString& sLoading = {});
    void drop();
    bool isRunning() const;

private:
    Ref<CallWaiter> _waiter;
};
