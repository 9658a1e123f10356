#include "core/remoteservice/PendingWrite.h"

#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/CallWaiter.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/OrderLine.h"
#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Refusal.h"
#include "core/util/GLocale.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"

static Ref<DataVect> lookFirst(const QString& sPlace)
{
    const QString place = GLocale::getLang(sPlace.isEmpty() ? u"text_look_state"_s : sPlace);
    return refusal(GLocale::getLang(u"text_look_first"_s, Value::record({{u"0"_s, place}})));
}

class PendingWrite::Writer : public CallWaiter {
public:
    Writer(const Ref<RPCRequest>& request, const Trace& trace, const ResponseCallback& onResult,
           const OnRefusal& onRefusal, const QString& sLoading);

    void start();
    void letGo();
    // One that was let go and does the same, for who wants to know of it again.
    static Ref<Writer> takeBack(const RPCRequest& request, const Trace& trace, const ResponseCallback& onResult,
                                const OnRefusal& onRefusal, const QString& sLoading);

protected:
    void onResult(const Ref<DataVect>& records) override;
    void onFailure(const Ref<DataVect>& records) override;

private:
    // Those whose screen is gone.
    struct LetGo : Object {
        QList<Ref<Writer>> writers;
    };
    static QList<Ref<Writer>>& left() { return single<LetGo>()->writers; }
    void onTurn();
    bool isSame(const RPCRequest& request) const;
    void findOut();
    void onNews(const Ref<DataVect>& records);
    void onRows(const Ref<DataVect>& records);
    void onNotTold(const Ref<DataVect>& reason);
    void findOutLater();
    bool hasSessionEnded();
    // Also when the answer comes after all.
    void endFindingOut();

    const Ref<AMFPHPRequest> _call;
    Trace _trace;
    const int _session = AMFPHPNetConnection::getInstance()->session();
    // While it has a turn there, or waits for one.
    Ref<OrderLine> _line;
    PendingRead _reading;
    Timer _pause;
};

PendingWrite::Writer::Writer(const Ref<RPCRequest>& request, const Trace& trace, const ResponseCallback& onResult,
                             const OnRefusal& onRefusal, const QString& sLoading)
    : CallWaiter(request, onResult, onRefusal, sLoading),
      _call(as<AMFPHPRequest>(request)),
      _trace(trace)
{
    if (_call)
        _call->isSave(true);
    // Without a session there is nothing to read.
    if (_call && AMFPHPNetConnection::getInstance()->isLoggedIn())
        _call->whenLost(trace.whenLost());
}

// What only sets a value leaves no mark, and needs no turn.
void PendingWrite::Writer::start()
{
    if (!AMFPHPNetConnection::getInstance()->isLoggedIn() || _trace.whenLost() == AMFPHPRequest::WhenLost::SendAgain)
        return wait();
    showLoading();
    _line = OrderLine::getInstance();
    _line->add({this, &Writer::onTurn});
}

void PendingWrite::Writer::onTurn()
{
    _trace.begin();
    wait();
}

void PendingWrite::Writer::letGo()
{
    if (!isWaiting())
        return;
    forgetOwner();
    left().append(this);
}

// What only sets a value may be sent twice, and has to be when another one came in between.
Ref<PendingWrite::Writer> PendingWrite::Writer::takeBack(const RPCRequest& request, const Trace& trace,
                                                         const ResponseCallback& onResult, const OnRefusal& onRefusal,
                                                         const QString& sLoading)
{
    const auto same = std::ranges::find_if(left(), [&](const Ref<Writer>& writer) { return writer->isSame(request); });
    if (trace.whenLost() != AMFPHPRequest::WhenLost::LeaveToMaker || same == left().end())
        return nullptr;
    Ref<Writer> writer = *same;
    left().erase(same);
    writer->takeOwner(onResult, onRefusal, sLoading);
    return writer;
}

bool PendingWrite::Writer::isSame(const RPCRequest& request) const
{
    return _call && _session == AMFPHPNetConnection::getInstance()->session() &&
           _call->sCommand() == request.sCommand() &&
           std::ranges::equal(_call->aArguments(), request.aArguments(), deeplyEqual);
}

void PendingWrite::Writer::onResult(const Ref<DataVect>& records)
{
    const Ref<Writer> self = this;
    endFindingOut();
    CallWaiter::onResult(records);
}

void PendingWrite::Writer::onFailure(const Ref<DataVect>& records)
{
    const Ref<Writer> self = this;
    if (_call && _call->isLeftToMaker() && !_call->isOfEndedSession())
        return findOut();
    endFindingOut();
    CallWaiter::onFailure(records);
}

// After a lost answer

void PendingWrite::Writer::findOut()
{
    if (hasSessionEnded())
        return;
    _reading.start(readAllAnew(), {this, &Writer::onNews}, untold(this, &Writer::onNotTold));
}

// The stores have taken them already.
void PendingWrite::Writer::onNews(const Ref<DataVect>& records)
{
    if (hasSessionEnded())
        return;
    const Ref<RPCRequest>& rows = _trace.read();
    if (!rows)
        return onRows(records);
    const Ref<AMFPHPRequest> request =
        AMFPHPNetConnection::getInstance()->request(rows->sCommand(), rows->aArguments());
    request->whenLost(AMFPHPRequest::WhenLost::LeaveToMaker);
    _reading.start(request, {this, &Writer::onRows}, untold(this, &Writer::onNotTold));
}

void PendingWrite::Writer::onRows(const Ref<DataVect>& records)
{
    if (hasSessionEnded())
        return;
    const Ref<Writer> self = this;
    // Nobody else has read them.
    if (_trace.read())
        for (const Ref<Data>& row : records->vectData())
            guard([&] { NotificationFeed::current().dispatchNotification(row); });
    const std::optional<bool> isDone = _trace.isDone(*records);
    if (isDone.value_or(false))
        return onResult(make<DataVect>());
    endFindingOut();
    CallWaiter::onFailure(isDone ? make<DataVect>() : lookFirst(_trace.sPlace()));
}

// What the server refuses to tell it may never tell, and all that he orders next waits.
void PendingWrite::Writer::onNotTold(const Ref<DataVect>& reason)
{
    if (reason->length() == 0)
        return findOutLater();
    if (hasSessionEnded())
        return;
    const Ref<Writer> self = this;
    NotificationFeed::current().missNews();
    endFindingOut();
    CallWaiter::onFailure(lookFirst(_trace.sPlace()));
}

// The line may be down.
void PendingWrite::Writer::findOutLater()
{
    constexpr double Pause = 5000;
    if (!hasSessionEnded())
        _pause.start(Pause, {this, &Writer::findOut});
}

// He sees how things stand when he logs in again.
bool PendingWrite::Writer::hasSessionEnded()
{
    if (_session == AMFPHPNetConnection::getInstance()->session())
        return false;
    const Ref<Writer> self = this;
    endFindingOut();
    leave();
    return true;
}

void PendingWrite::Writer::endFindingOut()
{
    const Ref<Writer> self = this;
    left().removeOne(self);
    _reading.drop();
    _pause.stop();
    if (const Ref<OrderLine> line = std::exchange(_line, nullptr))
        line->next();
}

// The member

PendingWrite& PendingWrite::operator=(PendingWrite&& other) noexcept
{
    leave();
    _writer = std::exchange(other._writer, nullptr);
    return *this;
}

PendingWrite::~PendingWrite() { leave(); }

void PendingWrite::leave()
{
    if (const Ref<Writer> writer = std::exchange(_writer, nullptr))
        writer->letGo();
}

void PendingWrite::start(const Ref<RPCRequest>& request, const Trace& trace, const ResponseCallback& onResult,
                         const OnRefusal& onRefusal, const QString& sLoading)
{
    // He has left a slow one and comes back: he would pay twice.
    if (!isRunning()) {
        if (const Ref<Writer> writer = Writer::takeBack(*request, trace, onResult, onRefusal, sLoading)) {
            request->destroy();
            _writer = writer;
            return;
        }
    }
    leave();
    const Ref<Writer> writer = make<Writer>(request, trace, onResult, onRefusal, sLoading);
    _writer = writer;
    writer->start();
}

bool PendingWrite::isRunning() const { return _writer && _writer->isWaiting(); }
