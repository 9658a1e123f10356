#include "core/remoteservice/AMFPHPRequest.h"

#include "core/config/WireNames.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/AnswerLog.h"
#include "core/remoteservice/GameProcessResponse.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/OrderQueue.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RequestQueue.h"

namespace {

constexpr Literal MAINTENANCE_CODE = u"HTTP: Status 430";
constexpr Literal NO_INTERNET_CODE = u"HTTP: Failed";
constexpr Literal HTTP_ERROR_503 = u"HTTP: Status 503";

// What the player is told of a lost call: that there is no internet, while the client tries again until there is, or
// only that something went wrong.
constexpr bool NoInternet = true, NoAnswer = false;

// Returns how long the gateway allows to keep an answer, in seconds. A refusal is not kept: whoever tries again wants
// another answer.
quint32 lifeTime(const Value& answer)
{
    if (!answer[u"ok"_s].toBool())
        return 0;
    const Value caching = answer[u"meta"_s][u"caching"_s];
    const double seconds = caching.isNumber() ? caching.toNumber() : 0;
    // Takes only whole seconds that 32 bits hold.
    return double(wrapUInt(seconds)) == seconds ? wrapUInt(seconds) : 0;
}

// Has the news read anew that a lost answer may have brought. A caller to whom the call is left does so by itself.
void noteLostNews(const AMFPHPRequest& request)
{
    if (!request.isLeftToCaller() && !request.isOfEndedSession())
        NotificationFeed::current().noteLostNews();
}

GameProcessResponse& responseOf(const AMFPHPRequest& request)
{
    return static_cast<GameProcessResponse&>(*request.processResponse());
}

} // namespace

AMFPHPRequest::AMFPHPRequest(const Ref<RemotingConnection>& connection, const QString& sCommand,
                             const QList<Value>& aArguments)
    : RPCRequest(sCommand, aArguments, make<GameProcessResponse>()),
      _connection(connection)
{
    responseOf(*this).rpcRequest(this);
}

void AMFPHPRequest::send()
{
    if (bIsDestroyed())
        return reset();
    _isInProgress = true;
    RequestQueue::getInstance()->add(this, std::exchange(_isRepeated, false));
}

void AMFPHPRequest::call()
{
    const AMFPHPNetConnection* session = AMFPHPNetConnection::getInstance();
    _session = session->session();
    const int nTry = ++_tries, nSaves = RequestQueue::getInstance()->saves();
    _mayHaveArrived = false;
    // The call stays alive until its answer, whatever its caller does, since that brings news for all of the client.
    const Ref<AMFPHPRequest> self = this;
    session->identify(_connection);
    // The journey stands for this try. Only the callbacks below hold it, so it ends when no answer to the try can come
    // any more. Others tell by that whether an order may still arrive.
    const Ref<Journey> journey = make<Journey>();
    responseOf(*this).journey(journey.get());
    _endTransfer = _connection->call(
        wire::SERVICE + u'.' + sCommand(), QList<Value>{session->getRemoteHandleCall(aArguments())} + aArguments(),
        {{this,
          [self, journey, nTry, nSaves](const Value& answer) {
              responseOf(*self).journey(journey.get());
              self->onResult(answer, nTry, nSaves);
          }},
         {this, [self, nTry] { self->onFault(nTry); }},
         {this, [self, nTry](const QString& text, bool hasLeft) { self->onFailure(nTry, text, hasLeft); }}});
}

// Works through an answer, once it is clear whether the client may still believe it: one that came late, or was
// overtaken by a save, tells how things stood before.
void AMFPHPRequest::onResult(const Value& answer, int nTry, int nSavesBefore)
{
    // Saves that are left to their caller are orders, whose answers must bring rows. The others only set a value.
    const bool isOrder = _isSave && _whenLost == WhenLost::LeaveToCaller;
    logAnswer(*this, answer, isOrder);
    const RequestQueue* const queue = RequestQueue::getInstance();
    // The try was given up if another one has left since, or if giveUp() has set _mayHaveArrived.
    const bool isGivenUp = isOfEarlierTry(nTry) || _mayHaveArrived;
    _isLate = isWrite() && !isOfEndedSession() && isGivenUp;
    // A late answer that refuses the session says that the order was not done. It is ignored here: the response would
    // send the call once more, and do what the player has given up.
    if (_isLate && GameProcessResponse::isRefusedSession(answer))
        return;
    finish();
    _isOvertaken = _isLate || (!_isSave && !isOfEndedSession() && nSavesBefore != queue->saves());
    // An answer that is no record says neither yes nor no.
    _mayHaveArrived = !answer.isRecord();
    // Of all calls only ticks go on while the player is asked about lost ones.
    if (answer.isRecord() && isTick())
        FailedRequests::current().connectionIsBack();
    // An answer that a save makes wrong is not used again for later questions.
    processResponse()->setLifeTime(_isOvertaken || queue->isSaveWaiting() ? 0 : lifeTime(answer));
    processResponse()->onResult(answer);
    // A call that is to be sent again is not complete.
    if (isComplete())
        checkPendingDestroy();
}

// Ends the call, which may have been carried out all the same.
void AMFPHPRequest::onFault(int nTry)
{
    // Ignores what became of an earlier try, and of one that was given up while the call is still to be sent again or
    // the player is asked about it.
    if (isOfEarlierTry(nTry) || (_mayHaveArrived && isRepeatable()))
        return;
    finish();
    _mayHaveArrived = true;
    noteLostNews(*this);
    endInFailure();
}

void AMFPHPRequest::endInFailure(bool bIsTold)
{
    RequestQueue::getInstance()->remove(this);
    processResponse()->setLifeTime(0);
    processResponse()->onStatus(bIsTold);
    checkPendingDestroy();
}

void AMFPHPRequest::onFailure(int nTry, const QString& description, bool hasLeft)
{
    if (isOfEarlierTry(nTry))
        return;
    if (!RequestQueue::getInstance()->remove(this)) {
        // The queue does not wait for the last calls of an ended session. The player is told of one that fails, unless
        // it was given up before.
        if (isPending() && isOfEndedSession()) {
            reset();
            FailedRequests::current().addFailedRequest(this, NoAnswer);
        }
        return;
    }
    const bool isInMaintenance = description == MAINTENANCE_CODE, isBusy = description == HTTP_ERROR_503;
    // With these two answers the gateway has turned the call away, so it can't have been carried out.
    _mayHaveArrived = hasLeft && !isInMaintenance && !isBusy;
    // The player is told of a busy server as of a missing connection.
    if (!isInMaintenance)
        return lose(isBusy || description == NO_INTERNET_CODE ? NoInternet : NoAnswer);
    reset();
    // Later saves wait until this one is sent again.
    if (_isSave)
        RequestQueue::getInstance()->awaitDecision(this);
    GatewayOwner::current().goToMaintenance(this);
}

void AMFPHPRequest::giveUp()
{
    _mayHaveArrived = true;
    // A write goes on: it shall arrive, however late.
    if (!isWrite())
        std::exchange(_endTransfer, {})();
    if (_isSave && !isRepeatable())
        OrderQueue::getInstance()->noteInDoubt(responseOf(*this).journey());
    lose(NoAnswer);
}

void AMFPHPRequest::lose(bool bNoInternet)
{
    ++_losses;
    reset();
    if (_mayHaveArrived)
        noteLostNews(*this);
    // If nobody waits for the answer any more, the call is not tried again.
    if (!isNeeded())
        return endInFailure();
    if (_isSave && isRepeatable() && !isOfEndedSession())
        RequestQueue::getInstance()->awaitDecision(this);
    GatewayOwner& owner = GatewayOwner::current();
    // FailedRequests also ends a call that is left to its caller.
    if (!owner.bInMaintenance())
        FailedRequests::current().addFailedRequest(this, bNoInternet);
    else if (isRepeatable())
        owner.goToMaintenance(this);
    else
        endInFailure();
}

void AMFPHPRequest::repeat()
{
    reset();
    _isRepeated = true;
    execute();
}

void AMFPHPRequest::finish()
{
    RequestQueue::getInstance()->remove(this);
    complete();
    _losses = 0;
    FailedRequests::current().resetFailedTicks();
}

bool AMFPHPRequest::isOfEndedSession() const { return _session != AMFPHPNetConnection::getInstance()->session(); }

bool AMFPHPRequest::isTick() const
{
    return sCommand() == RemoteService::PROCESS_DATA && aArguments().value(0).toText() == u"tick";
}

bool AMFPHPRequest::isRead() const
{
    return sCommand() != RemoteService::SET_ELEMENT && sCommand() != RemoteService::PROCESS_DATA;
}

bool AMFPHPRequest::isNeeded() const { return isWrite() || processResponse()->hasAnyListenersAttached(); }

bool AMFPHPRequest::isRepeatable() const { return !isWrite() || !_mayHaveArrived || _whenLost == WhenLost::SendAgain; }

bool AMFPHPRequest::isLeftToCaller() const
{
    return _whenLost == WhenLost::LeaveToCaller && (_mayHaveArrived || !isWrite());
}

void AMFPHPRequest::destroy()
{
    if (!_bReleasedForDestroy)
        return;
    if (processResponse()->hasAnyListenersAttached()) {
        qInfo("unremoved listeners");
        return;
    }
    _isDestroyCalled = _isInProgress;
    if (_isInProgress)
        return;
    _connection = nullptr;
    RPCRequest::destroy();
}

void AMFPHPRequest::checkPendingDestroy()
{
    _isInProgress = false;
    if (_isDestroyCalled)
        destroy();
}
