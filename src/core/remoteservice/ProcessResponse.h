#pragma once

#include "core/datas/DataVect.h"

using ResponseCallback = Callback<const Ref<DataVect>&>;

// Tells an answer to those who wait for it. Each listener gets records of its own.
class ProcessResponseDispatcher : public Object {
public:
    // Adds the callbacks for an answer and for a failure. A pair that is added twice is called twice, and one removal
    // takes one of the two away.
    void addResponseListener(const ResponseCallback& result, const ResponseCallback& failure = {});
    void removeResponseListener(const ResponseCallback& result, const ResponseCallback& failure = {});
    bool hasResponseListener(const ResponseCallback& result) const;
    bool hasAnyListenersAttached() const;

    // Hands the records to all listeners. If one of them causes the next dispatch, that follows when this one is over.
    void dispatchResponseResult(const Ref<DataVect>& records);
    // Tells all listeners of a failure, without waiting for a dispatch that goes on. The records say why the server has
    // refused. A lost call has none, or still those of an earlier answer.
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
        // Whether an object that listens still lives.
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
    // Tells the listeners of a failure: there is no answer, or none that can be read. With bIsTold the player has read
    // of it already.
    void onStatus(bool bIsTold = false);

    // Hands the kept answer to the listeners once more.
    void dispatchResponse();
    // Whether the next execution of the request must ask the server.
    bool isExpired() const;
    // Sets for how many seconds the answer may be used again.
    void setLifeTime(quint32 seconds) { _lifeTime = seconds; }

    // Removes all listeners, and forgets the answer.
    virtual void destroy();

protected:
    // Keeps the records as the answer, and hands them to the listeners.
    void respond(bool isSuccess, const Ref<DataVect>& records);

private:
    Ref<DataVect> _dataVect = make<DataVect>();
    bool _isSuccess = false;
    quint32 _lifeTime = 0;
    // When the answer came, on the elapsed clock, in seconds.
    double _timeStamp = 0;
};
