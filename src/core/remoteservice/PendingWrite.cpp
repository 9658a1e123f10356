#include "core/remoteservice/PendingWrite.h"

#include "core/remoteservice/CallWaiter.h"
#include "runtime/base/Single.h"

class PendingWrite::Writer : public CallWaiter {
public:
    using CallWaiter::CallWaiter;

    void letGo();

protected:
    void onResult(const Ref<DataVect>& records) override;
    void onFailure(const Ref<DataVect>& records) override;

private:
    // Those whose screen is gone.
    struct LetGo : Object {
        QList<Ref<Writer>> writers;
    };
    static QList<Ref<Writer>>& left() { return single<LetGo>()->writers; }
};

void PendingWrite::Writer::letGo()
{
    if (!isWaiting())
        return;
    forgetOwner();
    left().append(this);
}

void PendingWrite::Writer::onResult(const Ref<DataVect>& records)
{
    const Ref<Writer> self = this;
    left().removeOne(self);
    CallWaiter::onResult(records);
}

void PendingWrite::Writer::onFailure(const Ref<DataVect>& records)
{
    const Ref<Writer> self = this;
    left().removeOne(self);
    CallWaiter::onFailure(records);
}

PendingWrite& PendingWrite::operator=(PendingWrite&& other) noexcept
{
    if (const Ref<Writer> before = std::exchange(_writer, std::exchange(other._writer, nullptr)))
        before->letGo();
    return *this;
}

PendingWrite::~PendingWrite() { *this = {}; }

void PendingWrite::start(const Ref<RPCRequest>& request, const ResponseCallback& onResult,
                         const ResponseCallback& onFailure, const QString& sLoading)
{
    *this = {};
    const Ref<Writer> writer = make<Writer>(request, onResult, onFailure, sLoading);
    _writer = writer;
    writer->wait();
}

bool PendingWrite::isRunning() const { return _writer && _writer->isWaiting(); }
