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

    // Asks, unless an answer is on its way. One that the gateway refuses arrives as an empty list: those who wait must not
    // wait for ever.
    void load(const ResponseCallback& result);
    virtual Ref<RPCRequest> createRequest() = 0;

private:
    void onResult(const Ref<DataVect>& records) { _result(records); }
    void onFailure() { _result(make<DataVect>()); }

    const QString _sLoading;
    PendingRead _call;
    ResponseCallback _result;
};
