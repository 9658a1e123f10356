#pragma once

#include "core/datas/DataVect.h"

using ResponseCallback = Callback<const Ref<DataVect>&>;

// Tells an answer to those who wait for it. Each of them gets records of its own.
class ProcessResponseDispatcher : public Object {
public:
    // The same pair may be added twice; it is called twice then, and one removal takes one of them away.
    void addResponseListener(const ResponseCallback& result, const ResponseCallback& failure = {});
    void removeResponseListener(const ResponseCallback& result, const ResponseCallback& failure = {});
    bool hasResponseListener(const ResponseCallback& result) const;
    bool hasAnyListenersAttached() const;

    // A listener may cause the next dispatch: those of a result follow each other.
    void dispatchResponseResult(const Ref<DataVect>& records);
    void dispatchResponseStatus(const Ref<DataVect>& records);

protected:
    void removeAllResponseListeners() { _observers.clear(); }

private:
    struct ResponseObserver {
        ResponseCallback result;
        ResponseCallback failure;

        bool operator==(const ResponseObserver& other) const
        {
            return result == other.result && failure == other.failure;
        }
        bool isAlive() const { return result || failure; }
    };

    void callEach(ResponseCallback ResponseObserver::*which, const Ref<DataVect>& records);

    QList<ResponseObserver> _observers;
    bool _isDispatching = false;
    bool _shallDispatchAgain = false;
};

// Makes records of what came back for a request, and keeps them for as long as the server allows.
class ProcessResponse : public ProcessResponseDispatcher {
public:
    virtual void onResult(const Value& answer) = 0;
    // There is no answer, or none that can be read.
    void onStatus(bool bIsTold = false);

    // Tells the kept answer once more.
    void dispatchResponse();
    // Whether the next execution of the request must ask the server.
    bool isExpired() const;
    // Sets for how many seconds the answer may be used again.
    void setLifeTime(quint32 seconds) { _lifeTime = seconds; }

    // Removes all listeners.
    virtual void destroy();

protected:
    void respond(bool isSuccess, const Ref<DataVect>& records);

private:
    Ref<DataVect> _dataVect = make<DataVect>();
    bool _isSuccess = false;
    quint32 _lifeTime = 0;
    // When the answer came, on the elapsed clock, in seconds.
    double _timeStamp = 0;
};
