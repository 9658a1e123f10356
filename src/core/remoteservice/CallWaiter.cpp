/*
 * Sends a call and passes its answer to the callback for success or the one for refusal. The
 * request is also the sign of waiting: leave() takes it out, and both answer handlers begin with
 * that. The callbacks can be dropped or replaced meanwhile without touching the call.
 */
#include "core/remoteservice/CallWaiter.h"

#include "core/util/Loading.h"

CallWaiter::CallWaiter(const Ref<RPCRequest>& request, const ResponseCallback& onResult, const OnRefusal& onRefusal,
                       const QString& sLoading)
    : _result(onResult),
      _refusal(onRefusal),
      _request(request),
      _sLoading(sLoading)
{}

void CallWaiter::showLoading()
{
    if (!_sLoading.isEmpty())
        Loading::getInstance()->show(_sLoading);
}

void CallWaiter::sendAndWait()
{
    // The answer may come inside execute(), and clears _request.
    const Ref<RPCRequest> executed = _request;
    showLoading();
    // The listeners must be there before execute(), or an answer that comes inside it would not
    // reach them.
    executed->processResponse()->addResponseListener({this, &CallWaiter::onResult}, {this, &CallWaiter::onFailure});
    executed->execute();
}

void CallWaiter::leave()
{
    // Emptying the member first makes a second leave() do nothing.
    if (const Ref<RPCRequest> left = std::exchange(_request, nullptr)) {
        left->processResponse()->removeResponseListener({this, &CallWaiter::onResult}, {this, &CallWaiter::onFailure});
        left->destroy();
        Loading::getInstance()->closePossibleLoading(_sLoading);
    }
}

void CallWaiter::forgetOwner()
{
    _result = {};
    _refusal.forgetOwner();
    Loading::getInstance()->closePossibleLoading(std::exchange(_sLoading, {}));
}

void CallWaiter::takeOwner(const ResponseCallback& onResult, const OnRefusal& onRefusal, const QString& sLoading)
{
    _result = onResult;
    _refusal = onRefusal;
    _sLoading = sLoading;
    showLoading();
}

void CallWaiter::onResult(const Ref<DataVect>& records)
{
    // The wait ends first, so the callback already finds isWaiting() false.
    leave();
    _result(records);
}

void CallWaiter::onFailure(const Ref<DataVect>& records)
{
    leave();
    _refusal(records);
}
