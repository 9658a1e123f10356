#include "core/remoteservice/AMFPHPRequest.h"

#include "core/WireNames.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/GameProcessResponse.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/RequestQueue.h"

namespace {

constexpr Literal MAINTENANCE_CODE = u"HTTP: Status 430";
constexpr Literal NO_INTERNET_CODE = u"HTTP: Failed";
constexpr Literal HTTP_ERROR_503 = u"HTTP: Status 503";

// How long the gateway allows to keep an answer, in seconds.
quint32 lifeTime(const Value& answer)
{
    const Value caching = answer[u"meta"_s][u"caching"_s];
    const double seconds = caching.isNumber() ? caching.toNumber() : 0;
    return double(wrapUInt(seconds)) == seconds ? wrapUInt(seconds) : 0;
}

} // namespace

AMFPHPRequest::AMFPHPRequest(const Ref<RemotingConnection>& connection, const QString& sCommand,
                             const QList<Value>& aArguments)
    : RPCRequest(sCommand, aArguments, make<GameProcessResponse>()),
      _connection(connection)
{
    static_cast<GameProcessResponse*>(processResponse().get())->rpcRequest(this);
}

void AMFPHPRequest::send()
{
    if (bIsDestroyed())
        return reset();
    _isInProgress = true;
    RequestQueue::getInstance()->add(this);
}

void AMFPHPRequest::call()
{
    const AMFPHPNetConnection* session = AMFPHPNetConnection::getInstance();
    _session = session->session();
    const int number = ++_calls;
    // Whatever its maker does, an answer brings news for all of the client.
    const Ref<AMFPHPRequest> self = this;
    _connection->call(wire::SERVICE + u'.' + sCommand(),
                      QList<Value>{session->getRemoteHandleCall(aArguments())} + aArguments(),
                      {{this, [self](const Value& answer) { self->onResult(answer); }},
                       {this, [self] { self->onFault(); }},
                       {this, [self, number](const QString& text) { self->onFailure(number, text); }}});
}

void AMFPHPRequest::onResult(const Value& answer)
{
    finish();
    processResponse()->setLifeTime(lifeTime(answer));
    processResponse()->onResult(answer);
    // Unless it is to be sent again.
    if (isComplete())
        checkPendingDestroy();
}

void AMFPHPRequest::onFault()
{
    finish();
    abandon();
}

void AMFPHPRequest::abandon()
{
    processResponse()->setLifeTime(0);
    processResponse()->onStatus();
    checkPendingDestroy();
}

void AMFPHPRequest::onFailure(int call, const QString& description)
{
    // Others may have taken care of it long ago.
    if (call != _calls)
        return;
    if (!RequestQueue::getInstance()->remove(this)) {
        // Who logs out does not wait for his last calls. Those that were given up before, he knows of.
        if (isPending() && isOfEndedSession())
            FailedRequests::current().addFailedRequest(this, false);
        return;
    }
    if (description != MAINTENANCE_CODE)
        return giveUp(description == NO_INTERNET_CODE || description == HTTP_ERROR_503);
    reset();
    GatewayOwner::current().goToMaintenance(this);
}

void AMFPHPRequest::giveUp(bool bNoInternet)
{
    reset();
    GatewayOwner& owner = GatewayOwner::current();
    if (owner.bInMaintenance())
        owner.goToMaintenance(this);
    else
        FailedRequests::current().addFailedRequest(this, bNoInternet);
}

void AMFPHPRequest::finish()
{
    RequestQueue::getInstance()->remove(this);
    complete();
    FailedRequests::current().resetFailedTicks();
}

bool AMFPHPRequest::isOfEndedSession() const { return _session != AMFPHPNetConnection::getInstance()->session(); }

void AMFPHPRequest::destroy()
{
    if (!_bReleasedForDestroy || processResponse()->hasAnyListenersAttached())
        return;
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
