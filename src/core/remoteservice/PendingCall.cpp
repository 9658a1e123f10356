#include "core/remoteservice/PendingCall.h"

#include "core/manager/PopupManager.h"
#include "core/util/Loading.h"

struct PendingCall::Waiter : Object {
    Waiter(const Ref<RPCRequest>& request, const ResponseCallback& result, const ResponseCallback& failure,
           const QString& loading)
        : request(request),
          result(result),
          failure(failure),
          loading(loading)
    {}

    void wait()
    {
        const Ref<RPCRequest> executed = request;
        if (!loading.isEmpty())
            Loading::getInstance()->show(loading);
        executed->processResponse()->addResponseListener({this, &Waiter::onResult}, {this, &Waiter::onFailure});
        executed->execute();
    }

    void leave()
    {
        if (const Ref<RPCRequest> left = std::exchange(request, nullptr)) {
            left->processResponse()->removeResponseListener({this, &Waiter::onResult}, {this, &Waiter::onFailure});
            left->destroy();
            Loading::getInstance()->closePossibleLoading(loading);
        }
    }

    // Until the answer nobody else holds it.
    void letGo()
    {
        if (!request)
            return;
        held = this;
        result = {};
        failure = {this, &Waiter::tellRefusal};
        Loading::getInstance()->closePossibleLoading(std::exchange(loading, {}));
    }

    void onResult(const Ref<DataVect>& records)
    {
        const Ref<Waiter> self = std::exchange(held, nullptr);
        leave();
        result(records);
    }
    void onFailure(const Ref<DataVect>& records)
    {
        const Ref<Waiter> self = std::exchange(held, nullptr);
        leave();
        failure(records);
    }
    void tellRefusal(const Ref<DataVect>& records) { PopupManager::showRefusal(*records); }

    Ref<RPCRequest> request;
    ResponseCallback result;
    ResponseCallback failure;
    QString loading;
    Ref<Waiter> held;
};

void PendingCall::start(const Ref<RPCRequest>& request, const ResponseCallback& onResult,
                        const ResponseCallback& onFailure, const QString& sLoading)
{
    drop();
    const Ref<Waiter> waiter = make<Waiter>(request, onResult, onFailure, sLoading);
    _waiter = waiter;
    waiter->wait();
}

void PendingCall::drop()
{
    if (const Ref<Waiter> waiter = std::exchange(_waiter, nullptr))
        waiter->leave();
}

void PendingCall::letGo()
{
    if (const Ref<Waiter> waiter = std::exchange(_waiter, nullptr))
        waiter->letGo();
}

bool PendingCall::isRunning() const { return _waiter && _waiter->request; }
