#pragma once

#include "core/remoteservice/PendingRead.h"

// The base of stores that ask the gateway for one thing when somebody wants it.
class DataLoader : public Object {
public:
    // Nobody hears of an answer that is still on its way.
    virtual void destroy();

protected:
    // The client waits for this while an answer is on its way.
    explicit DataLoader(const QString& sLoading) : _sLoading(sLoading) {}

    // Asks, unless an answer is on its way.
    void load(const ResponseCallback& result, const ResponseCallback& refused);
    virtual Ref<RPCRequest> createRequest() = 0;

private:
    void onResult(const Ref<DataVect>& records) { _result(records); }
    void onRefused(const Ref<DataVect>& reason) { _refused(reason); }

    const QString _sLoading;
    PendingRead _call;
    ResponseCallback _result;
    ResponseCallback _refused;
};
