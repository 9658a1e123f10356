#pragma once

#include "core/remoteservice/RPCRequest.h"

// A kind of call that a screen makes: the request and who hears its answer, in one member. An answer comes once, possibly
// inside start(); after drop(), or once this member is gone, it comes no more.
class PendingCall {
public:
    PendingCall() = default;
    PendingCall(const PendingCall&) = delete;
    PendingCall& operator=(const PendingCall&) = delete;
    ~PendingCall() { drop(); }

    // Drops the call before it. While it runs, the client waits for what the loading state names.
    void start(const Ref<RPCRequest>& request, const ResponseCallback& onResult, const ResponseCallback& onFailure,
               const QString& sLoading = {});
    void drop();
    // For what the player has decided or written, when he leaves before the answer: he still reads it if it was refused.
    void letGo();
    bool isRunning() const;

private:
    struct Waiter;

    Ref<Waiter> _waiter;
};
