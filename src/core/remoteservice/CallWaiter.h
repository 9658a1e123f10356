#pragma once

#include "core/remoteservice/OnRefusal.h"
#include "core/remoteservice/RPCRequest.h"

// A call and who hears its answer. PendingRead and PendingWrite are made of this.
class CallWaiter : public Object {
public:
    CallWaiter(const Ref<RPCRequest>& request, const ResponseCallback& onResult, const OnRefusal& onRefusal,
               const QString& sLoading);

    // Sends the call, and waits for its answer.
    void sendAndWait();
    // Ends the wait for the answer: whatever comes, nobody hears it.
    void leave();
    bool isWaiting() const { return _request; }

protected:
    void showLoading();
    virtual void onResult(const Ref<DataVect>& records);
    virtual void onFailure(const Ref<DataVect>& records);
    // Drops the callbacks, since whoever asked is gone. The answer still counts.
    void forgetOwner();
    // Lets a new owner hear the answer.
    void takeOwner(const ResponseCallback& onResult, const OnRefusal& onRefusal, const QString& sLoading);

    ResponseCallback _result;
    OnRefusal _refusal;

private:
    // The call; nullptr once nobody waits for it any more.
    Ref<RPCRequest> _request;
    // The name of the wait, which only developers see; empty for none.
    QString _sLoading;
};
