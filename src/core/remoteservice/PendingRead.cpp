#include "core/remoteservice/PendingRead.h"

#include "core/remoteservice/AMFPHPRequest.h"
#include "core/remoteservice/CallWaiter.h"

namespace {

class Reader : public CallWaiter {
public:
    using CallWaiter::CallWaiter;

protected:
    void onFailure(const Ref<DataVect>& records) override
    {
        // A refusal is told only while somebody listens: the screen that has asked may have ended meanwhile.
        if (_result || _refusal.isHeard())
            CallWaiter::onFailure(records);
        else
            leave();
    }
};

} // namespace

void PendingRead::start(const Ref<RPCRequest>& request, const ResponseCallback& onResult, const OnRefusal& onRefusal,
                        const QString& sLoading)
{
    drop();
    // Some questions are sent like orders, such as whether a name is free, or how far the builders are. If they are
    // lost, they can be asked again without harm.
    if (auto* const call = as<AMFPHPRequest>(request.get()); call && call->isWrite())
        call->whenLost(AMFPHPRequest::WhenLost::SendAgain);
    const Ref<CallWaiter> waiter = make<Reader>(request, onResult, onRefusal, sLoading);
    _waiter = waiter;
    waiter->sendAndWait();
}

void PendingRead::drop()
{
    if (const Ref<CallWaiter> waiter = std::exchange(_waiter, nullptr))
        waiter->leave();
}

bool PendingRead::isRunning() const { return _waiter && _waiter->isWaiting(); }
