#pragma once

#include "core/remoteservice/OnRefusal.h"
#include "core/remoteservice/RPCRequest.h"

class CallWaiter;

// Sends a screen's question to the gateway, in one member. It ends with the screen:
//
//     PendingRead _configCall;
//     _configCall.start(ShopGateway::config(), {this, &GUIShop::onConfig});
//
// The answer comes once, possibly inside start(). It does not come after drop(), or once this member is gone. A call
// whose answer is lost is sent again: one that changes something needs a PendingWrite instead.
class PendingRead {
public:
    PendingRead() = default;
    PendingRead(const PendingRead&) = delete;
    PendingRead& operator=(const PendingRead&) = delete;
    ~PendingRead() { drop(); }

    // Sends the question, and drops the one before it. If the question is refused, the player reads why, unless
    // onRefusal is toldBy() or untold(). sLoading names the wait, for developers only.
    void start(const Ref<RPCRequest>& request, const ResponseCallback& onResult, const OnRefusal& onRefusal = {},
               const QString& sLoading = {});
    void drop();
    bool isRunning() const;

private:
    Ref<CallWaiter> _waiter;
};
