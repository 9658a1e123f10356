#include "core/remoteservice/PendingWrite.h"

#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/CallWaiter.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/OrderQueue.h"
#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Refusal.h"
#include "core/remoteservice/RequestQueue.h"
#include "core/util/GLocale.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"

// Makes a refusal that asks the player to look at a place first, to see whether his order was done.
static Ref<DataVect> lookFirst(const QString& sPlace)
{
    const QString place = GLocale::getLang(sPlace.isEmpty() ? u"text_look_state"_s : sPlace);
    return refusal(GLocale::getLang(u"text_look_first"_s, Value::record({{u"0"_s, place}})));
}

// An order from start() to its end, which it reaches also without the screen.
class PendingWrite::Writer : public CallWaiter {
public:
    Writer(const Ref<RPCRequest>& request, const Trace& trace, const ResponseCallback& onResult,
           const OnRefusal& onRefusal, const QString& sLoading);

    void start();
    // Goes on without the screen, which is gone.
    void letGo();
    // Looks for a writer that was let go with the same order. Lets it call the new caller, and returns it; nullptr if
    // there is none.
    static Ref<Writer> takeBack(const RPCRequest& request, const Trace& trace, const ResponseCallback& onResult,
                                const OnRefusal& onRefusal, const QString& sLoading);

protected:
    void onResult(const Ref<DataVect>& records) override;
    void onFailure(const Ref<DataVect>& records) override;

private:
    struct LetGo : Object {
        QList<Ref<Writer>> writers;
    };
    // Returns the writers whose screen is gone.
    static QList<Ref<Writer>>& withoutScreen() { return single<LetGo>()->writers; }
    void onTurn();
    bool isSame(const RPCRequest& request) const;
    void findOut();
    void onStoresRead(const Ref<DataVect>& records);
    void onTraceRead(const Ref<DataVect>& records);
    void onReadFailed(const Ref<DataVect>& reason);
    void findOutLater();
    void countDoubt();
    void tellDoubt();
    bool leaveIfLoggedOut();
    std::optional<bool> wasDone(const DataVect& records) const;
    // Ends all that still goes on for the order. The next one in the queue may leave.
    void endTurn();

    const Ref<AMFPHPRequest> _call;
    Trace _trace;
    const int _session = AMFPHPNetConnection::getInstance()->session();
    const qint64 _nClub = GatewayOwner::current().ownClubId();
    // The queue in which the order has its turn or waits for it; nullptr otherwise.
    Ref<OrderQueue> _queue;
    // Reads what tells whether the order was done, again after a pause if the connection is down.
    PendingRead _reading;
    Timer _pause;
    // Counts the steps until the player is told that nobody knows.
    Timer _doubt;
    int _nStepsInDoubt = 0;
};

PendingWrite::Writer::Writer(const Ref<RPCRequest>& request, const Trace& trace, const ResponseCallback& onResult,
                             const OnRefusal& onRefusal, const QString& sLoading)
    : CallWaiter(request, onResult, onRefusal, sLoading),
      _call(as<AMFPHPRequest>(request)),
      _trace(trace)
{
    if (_call)
        _call->isSave(true);
    // Before the login nothing can be read to find a trace, so a lost call is treated like any other.
    if (_call && AMFPHPNetConnection::getInstance()->isLoggedIn())
        _call->whenLost(trace.whenLost());
}

// Sends the order, or lets it queue for its turn. An order that only sets a value has no trace, and needs no turn.
void PendingWrite::Writer::start()
{
    const bool bOnlySets = _trace.whenLost() == AMFPHPRequest::WhenLost::SendAgain;
    if (_call && bOnlySets)
        RequestQueue::getInstance()->noteSetting(_call);
    if (!AMFPHPNetConnection::getInstance()->isLoggedIn() || bOnlySets)
        return sendAndWait();
    showLoading();
    _queue = OrderQueue::getInstance();
    _queue->add(this, {this, &Writer::onTurn});
}

void PendingWrite::Writer::onTurn()
{
    _trace.begin();
    sendAndWait();
}

void PendingWrite::Writer::letGo()
{
    if (!isWaiting())
        return;
    forgetOwner();
    withoutScreen().append(this);
}

Ref<PendingWrite::Writer> PendingWrite::Writer::takeBack(const RPCRequest& request, const Trace& trace,
                                                         const ResponseCallback& onResult, const OnRefusal& onRefusal,
                                                         const QString& sLoading)
{
    // An order that only sets a value is never taken back: it may be sent twice, and has to be if another one came in
    // between.
    if (trace.whenLost() != AMFPHPRequest::WhenLost::LeaveToCaller)
        return nullptr;
    QList<Ref<Writer>>& writers = withoutScreen();
    const auto same = std::ranges::find_if(writers, [&](const Ref<Writer>& writer) { return writer->isSame(request); });
    if (same == writers.end())
        return nullptr;
    Ref<Writer> writer = *same;
    writers.erase(same);
    writer->takeOwner(onResult, onRefusal, sLoading);
    return writer;
}

bool PendingWrite::Writer::isSame(const RPCRequest& request) const
{
    // Few orders name the club that they are for.
    return _call && _session == AMFPHPNetConnection::getInstance()->session() &&
           _nClub == GatewayOwner::current().ownClubId() && _call->sCommand() == request.sCommand() &&
           std::ranges::equal(_call->aArguments(), request.aArguments(), deeplyEqual);
}

void PendingWrite::Writer::onResult(const Ref<DataVect>& records)
{
    const Ref<Writer> self = this;
    endTurn();
    CallWaiter::onResult(records);
}

void PendingWrite::Writer::onFailure(const Ref<DataVect>& records)
{
    const Ref<Writer> self = this;
    const bool bMayHaveBeenDone = _call && _call->isLeftToCaller();
    if (!bMayHaveBeenDone || _call->isOfEndedSession()) {
        endTurn();
        return CallWaiter::onFailure(records);
    }
    // The answer is lost, so the trace must tell.
    _queue->noteLost(this);
    countDoubt();
    findOut();
}

// Tells the player after a minute that nobody knows what became of his order. All that he orders next waits until then.
// The minute is counted in steps, so that one during which the phone sleeps counts for little.
void PendingWrite::Writer::countDoubt()
{
    constexpr double Step = 5000;
    constexpr int Steps = 12;
    if (_nStepsInDoubt++ == Steps)
        tellDoubt();
    else
        _doubt.start(Step, {this, &Writer::countDoubt});
}

// The functions below find out what became of the order after a lost answer.

void PendingWrite::Writer::findOut()
{
    if (leaveIfLoggedOut())
        return;
    _reading.start(readAllAnew(), {this, &Writer::onStoresRead}, untold(this, &Writer::onReadFailed));
}

// Goes on when the stores are up to date: looks for the trace in them, or reads the rows in which it stands.
void PendingWrite::Writer::onStoresRead(const Ref<DataVect>& records)
{
    if (leaveIfLoggedOut())
        return;
    const Ref<RPCRequest>& rows = _trace.read();
    if (!rows)
        return onTraceRead(records);
    const Ref<AMFPHPRequest> request =
        AMFPHPNetConnection::getInstance()->request(rows->sCommand(), rows->aArguments());
    request->whenLost(AMFPHPRequest::WhenLost::LeaveToCaller);
    _reading.start(request, {this, &Writer::onTraceRead}, untold(this, &Writer::onReadFailed));
}

void PendingWrite::Writer::onTraceRead(const Ref<DataVect>& records)
{
    if (leaveIfLoggedOut())
        return;
    const Ref<Writer> self = this;
    // The rows were read for the trace only, so the feed tells them to everybody else.
    if (_trace.read())
        for (const Ref<Data>& row : records->vectData())
            guard([&] { NotificationFeed::current().dispatchNotification(row); });
    const std::optional<bool> isDone = wasDone(*records);
    if (isDone == true)
        return onResult(make<DataVect>());
    endTurn();
    // An order that was surely not done fails without a reason, since nobody has refused it. If nobody can tell, the
    // player is asked to look.
    CallWaiter::onFailure(isDone ? make<DataVect>() : lookFirst(_trace.sPlace()));
}

std::optional<bool> PendingWrite::Writer::wasDone(const DataVect& records) const
{
    // If the player has gone to another one of his clubs, nobody can tell: the trace is in the club that he has left.
    if (_queue->isLeftBehind(this) && _nClub != GatewayOwner::current().ownClubId())
        return std::nullopt;
    const std::optional<bool> isDone = _trace.isDone(records);
    // A trace that may be another order's proves nothing. But if there is none, the order was not done.
    if (isDone == true && _queue->isBlurred(this))
        return std::nullopt;
    return isDone;
}

// Tries again if the read was lost, for which there is no reason. If the server has refused it, it may never tell, so
// the player is told of the doubt.
void PendingWrite::Writer::onReadFailed(const Ref<DataVect>& reason)
{
    if (reason->length() == 0)
        findOutLater();
    else
        tellDoubt();
}

void PendingWrite::Writer::tellDoubt()
{
    if (leaveIfLoggedOut())
        return;
    const Ref<Writer> self = this;
    NotificationFeed::current().noteLostNews();
    // The order may have spent something that the stores still show. Once they are read anew, that could pass for the
    // trace of the next order.
    if (_queue)
        _queue->noteInDoubt();
    endTurn();
    CallWaiter::onFailure(lookFirst(_trace.sPlace()));
}

// Tries again after a pause, since the connection may be down.
void PendingWrite::Writer::findOutLater()
{
    constexpr double Pause = 5000;
    if (!leaveIfLoggedOut())
        _pause.start(Pause, {this, &Writer::findOut});
}

// Gives the order up if the player has logged out since, and returns whether he has. He sees how things stand when he
// logs in again.
bool PendingWrite::Writer::leaveIfLoggedOut()
{
    if (_session == AMFPHPNetConnection::getInstance()->session())
        return false;
    const Ref<Writer> self = this;
    endTurn();
    CallWaiter::leave();
    return true;
}

void PendingWrite::Writer::endTurn()
{
    const Ref<Writer> self = this;
    withoutScreen().removeOne(self);
    _reading.drop();
    _pause.stop();
    _doubt.stop();
    if (const Ref<OrderQueue> queue = std::exchange(_queue, nullptr))
        queue->endTurn(this);
}

// The functions below belong to the member that the screen has.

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

void PendingWrite::start(const Order& order, const ResponseCallback& onResult, const OnRefusal& onRefusal,
                         const QString& sLoading)
{
    // If the player has left this screen during a slow order and comes back, he waits for the same order, instead of
    // paying twice.
    if (!isRunning()) {
        if (const Ref<Writer> writer = Writer::takeBack(*order.call, order.trace, onResult, onRefusal, sLoading)) {
            order.call->destroy();
            _writer = writer;
            return;
        }
    }
    leave();
    const Ref<Writer> writer = make<Writer>(order.call, order.trace, onResult, onRefusal, sLoading);
    _writer = writer;
    writer->start();
}

bool PendingWrite::isRunning() const { return _writer && _writer->isWaiting(); }
