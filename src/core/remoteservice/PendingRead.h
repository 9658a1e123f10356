#pragma once

#include "core/remoteservice/OnRefusal.h"
#include "core/remoteservice/RPCRequest.h"

class CallWaiter;

// What a screen asks the gateway, in one member. It ends with the screen:
//
//     PendingRead _offersCall;
//     _offersCall.start(Remote::getData(u"offers"_s), {this, &GUIShop::onOffers});
//
// An answer comes once, possibly inside start(); after drop(), or once this member is gone, it comes no more. One that
// is lost is asked for again, so that what changes something is a PendingWrite.
class PendingRead {
public:
    PendingRead() = default;
    PendingRead(const PendingRead&) = delete;
    PendingRead& operator=(const PendingRead&) = delete;
    ~PendingRead() { drop(); }

    // Drops the read before it. The player reads why it was refused, unless onRefusal is toldBy() or untold(). While it
    // runs, the client waits for what the loading state names.
    void start(const Ref<RPCRequest>& request, const ResponseCallback& onResult, const OnRefusal& onRefusal = {},
               const QString& sLoading = {});
    void drop();
    bool isRunning() const;

private:
    Ref<CallWaiter> _waiter;
};
