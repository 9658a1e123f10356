#include "core/remoteservice/ProcessResponse.h"

#include "runtime/base/Error.h"
#include "runtime/time/Clock.h"

static double runTime() { return Clock::current().elapsedTime() / 1000; }

void ProcessResponseDispatcher::addResponseListener(const ResponseCallback& result, const ResponseCallback& failure)
{
    _observers.append({result, failure});
}

void ProcessResponseDispatcher::removeResponseListener(const ResponseCallback& result, const ResponseCallback& failure)
{
    const qsizetype last = _observers.lastIndexOf({result, failure});
    if (last >= 0)
        _observers.removeAt(last);
}

bool ProcessResponseDispatcher::hasResponseListener(const ResponseCallback& result) const
{
    return std::any_of(_observers.begin(), _observers.end(),
                       [&](const ResponseObserver& observer) { return observer.result == result; });
}

bool ProcessResponseDispatcher::hasAnyListenersAttached() const
{
    return std::any_of(_observers.begin(), _observers.end(),
                       [](const ResponseObserver& observer) { return observer.isAlive(); });
}

void ProcessResponseDispatcher::dispatchResponseResult(const Ref<DataVect>& records)
{
    _shallDispatchAgain = true;
    if (_isDispatching)
        return;
    const Ref<ProcessResponseDispatcher> self = this;
    _isDispatching = true;
    // When a listener has caused the next dispatch, `records` already refers to the new ones: dispatchResponse() passes
    // the member in which the latest answer is kept.
    while (std::exchange(_shallDispatchAgain, false))
        callEach(&ResponseObserver::result, records);
    _isDispatching = false;
}

void ProcessResponseDispatcher::dispatchResponseStatus(const Ref<DataVect>& records)
{
    const Ref<ProcessResponseDispatcher> self = this;
    callEach(&ResponseObserver::failure, records);
}

void ProcessResponseDispatcher::callEach(ResponseCallback ResponseObserver::*which, const Ref<DataVect>& records)
{
    const QList<ResponseObserver> observers = _observers;
    for (const ResponseObserver& observer : observers) {
        // A listener may have been taken away by an earlier one, such as a screen that has been closed, and must not be
        // called then.
        if (observer.*which && _observers.contains(observer))
            guard([&] { (observer.*which)(records->clone()); });
    }
}

void ProcessResponse::dispatchResponse()
{
    if (_isSuccess)
        dispatchResponseResult(_dataVect);
    else
        dispatchResponseStatus(_dataVect);
}

bool ProcessResponse::isExpired() const { return runTime() >= _timeStamp + _lifeTime; }

void ProcessResponse::destroy()
{
    removeAllResponseListeners();
    _dataVect = make<DataVect>();
}

void ProcessResponse::onStatus(bool bIsTold)
{
    _dataVect->bIsTold(bIsTold);
    respond(false, _dataVect);
}

void ProcessResponse::respond(bool isSuccess, const Ref<DataVect>& records)
{
    _dataVect = records;
    _isSuccess = isSuccess;
    // Rounded down, so that the answer is never used for longer than the server allows.
    _timeStamp = std::floor(runTime());
    dispatchResponse();
}
