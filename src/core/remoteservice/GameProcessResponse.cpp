#include "core/remoteservice/GameProcessResponse.h"

#include "core/datas/DataFrame.h"
#include "core/error/ErrorPopups.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/AMFPHPRequest.h"
#include "core/remoteservice/DataParser.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/OrderQueue.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/GLocale.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"

namespace {

constexpr Literal RESET = u"reset";

// Returns which part of the client the answer orders to build anew: RESET for all, with its stores.
QString reloadOf(const Value& trigger) { return trigger[u"reload"_s].toText(); }

// Carries out the orders that came with an answer.
void carryOut(const Value& trigger)
{
    GatewayOwner& owner = GatewayOwner::current();
    const QString reload = reloadOf(trigger);
    if (reload == RESET)
        owner.resetGUI();
    else if (!reload.isEmpty())
        owner.rebuild(reload);
    if (trigger[u"terms_and_conditions"_s].toBool())
        owner.forceTermsAndConditionsUpdate();
}

// Whether the answer has rows of this type.
bool holds(const Value& answer, const QString& type)
{
    return std::ranges::any_of(answer[u"payload"_s].keys(),
                               [&](const QString& key) { return DataParser::typeOf(key) == type; });
}

// Returns the server's time when it answered, with its fraction where the answer tells that.
double stampOf(const Value& answer)
{
    const Value meta = answer[u"meta"_s], exact = meta[u"microstamp"_s];
    return (exact.toBool() ? exact : meta[u"timestamp"_s]).toNumber();
}

// Returns all news of an answer as one record. The gateway may split them into several entries, each of which counts
// its rows anew.
Value newsOf(const Value& payload)
{
    Value news = Value::record();
    for (const QString& entry : payload.keys()) {
        if (DataParser::typeOf(entry) != DataParser::NOTIFICATION)
            continue;
        for (const QString& key : payload[entry].keys())
            news.set(news.has(key) ? key + u'.' + entry.section(u'_', -1) : key, payload[entry][key]);
    }
    return news;
}

// The newest news that the client has taken: when the server told them, and when they came.
struct NewestNews : Object {
    double told = 0;
    double came = 0;
};

} // namespace

bool GameProcessResponse::isRefusedSession(const Value& answer)
{
    return !answer[u"ok"_s].toBool() && holds(answer, Data_exception_loggedout::DATA_ID);
}

void GameProcessResponse::onResult(const Value& answer)
{
    if (reloadOf(answer[u"meta"_s][u"trigger"_s]) != RESET || _rpcRequest->isOfEndedSession())
        return process(answer);
    // Forgets all kept answers before the tables are read anew: they would bring the old rows back.
    RemoteServiceCache::getInstance()->deleteAll();
    const Ref<AMFPHPRequest> request = _rpcRequest.get();
    // The callback holds the request, so that the call lives until the stores are filled again.
    GatewayOwner::current().resetStorages({this, [this, request, answer] { process(answer); }});
}

void GameProcessResponse::process(const Value& answer)
{
    const Ref<AMFPHPRequest> request = _rpcRequest.get();
    const Value meta = answer[u"meta"_s];
    const Value trigger = request->isOfEndedSession() ? Value() : meta[u"trigger"_s];
    const bool isReloading = !reloadOf(trigger).isEmpty();
    NotificationFeed& feed = NotificationFeed::current();

    // The feed holds the news back while parts of the game are built anew.
    if (isReloading)
        feed.silenced(true);
    // An error in one of these steps must not keep the others from being done: the feed would stay silent for good.
    guard([&] {
        applyToken(meta);
        deliver(answer);
    });
    guard([&] { feed.dispatchAllNotifications(); });
    // An answer that is out of date is not kept. A call that is sent again is not complete, and stays.
    if (request->isComplete() && isExpired())
        RemoteServiceCache::getInstance()->deleteCall(request->sCommand(), request->aArguments());
    // After a reset all parts are built from the new rows, so nobody needs the news.
    if (reloadOf(trigger) == RESET)
        feed.clearAllNotifications();
    guard([&] { carryOut(trigger); });
    // Parts that were not rebuilt hear the news now: if only the screen was, the header still has to hear of the money.
    if (isReloading)
        feed.silenced(false);
    if (!request->isLate())
        RemoteServiceTime::getInstance()->timeStampServer(stampOf(answer));
}

void GameProcessResponse::applyToken(const Value& meta) const
{
    GatewayOwner& owner = GatewayOwner::current();
    const QString token = meta[u"token"_s].toText();
    // The answer of an ended session, or a late one, must not change the token, which may be that of a later login by
    // now.
    if (_rpcRequest->isOfEndedSession() || _rpcRequest->isLate())
        return;
    if (!token.isEmpty())
        owner.tokenCreate(token, meta[u"token_permanent"_s].toBool());
    if (meta[u"token_delete"_s].toBool())
        owner.tokenDelete();
}

void GameProcessResponse::deliver(const Value& answer)
{
    const Ref<AMFPHPRequest> request = _rpcRequest.get();
    const bool hasSessionExpired = !request->isOfEndedSession() && isRefusedSession(answer);
    // An expired session is tried once more without the player's noticing: the server takes it up again by the login
    // that every call carries.
    if (hasSessionExpired && !std::exchange(_isRepeated, true))
        return request->repeat();
    _isRepeated = false;
    _areNewsOutdated = request->isOvertaken() || !takeNews(answer);
    // The server tells news only once, so those that are not taken count as missed.
    if (request->isLate() || (_areNewsOutdated && holds(answer, DataParser::NOTIFICATION)))
        NotificationFeed::current().noteLostNews();
    if (request->isLate() && !hasAnyListenersAttached())
        return;
    if (mustAskAgain())
        return request->repeat();
    const Ref<DataVect> records = parse(answer);
    if (hasRefreshedAll(answer)) {
        // All older reads are out of date now.
        NotificationFeed::current().outdateAll();
        OrderQueue::getInstance()->noteStoresUpToDate();
    }
    if (hasSessionExpired) {
        GatewayOwner::current().logout();
        // The logout has ended the call's session, unless nobody was logged in yet.
        if (request->isOfEndedSession())
            return tellSessionEnded();
    }
    respond(answer[u"ok"_s].toBool(), records);
}

bool GameProcessResponse::hasRefreshedAll(const Value& answer) const
{
    // At the login itself there is nothing older yet, and outdated news were not taken.
    return AMFPHPNetConnection::getInstance()->isLoggedIn() && !_rpcRequest->isOfEndedSession() && !_areNewsOutdated &&
           answer[u"ok"_s].toBool() && isReadOfAll(*_rpcRequest);
}

void GameProcessResponse::tellSessionEnded() const
{
    const Ref<AMFPHPRequest> request = _rpcRequest.get();
    ErrorPopups::current().showMessage(
        GLocale::getLang(request->isSave() ? u"text_session_ended_unsaved"_s : u"text_session_ended"_s), nullptr);
    constexpr bool IsTold = true;
    request->endInFailure(IsTold);
}

// Remembers the answer's news as the newest. Returns false if they are older than some that the client has taken, since
// on a slow connection one call may overtake another. The servers' stamps count only for calls that were under way
// together: their clocks differ a little.
bool GameProcessResponse::takeNews(const Value& answer) const
{
    if (_rpcRequest->isOfEndedSession())
        return true;
    NewestNews& newest = *perLogin<NewestNews>();
    const double told = stampOf(answer);
    if (_journey && _journey->start < newest.came && told < newest.told)
        return false;
    if (holds(answer, DataParser::NOTIFICATION)) {
        newest.told = told;
        newest.came = Clock::current().elapsedTime() / 1000;
    }
    return true;
}

// Counts how often a save has overtaken the answer, and returns whether the question must be asked once more.
bool GameProcessResponse::mustAskAgain()
{
    // By a read of all that a login brings the client finds out what the player has paid, so it must be up to date.
    const bool mustBeUpToDate = isReadOfAll(*_rpcRequest);
    const bool isOutdated = _rpcRequest->isOvertaken() || (_areNewsOutdated && mustBeUpToDate);
    if (!isOutdated || !_rpcRequest->isRead() || !hasAnyListenersAttached()) {
        _overtaken = 0;
        return false;
    }
    // A player who goes on saving faster than the answers come gets an old one after three tries, and a newer one
    // later.
    constexpr int Patience = 3;
    if (++_overtaken <= Patience || mustBeUpToDate)
        return true;
    _overtaken = 0;
    NotificationFeed::current().noteLostNews();
    return false;
}

Ref<DataVect> GameProcessResponse::parse(const Value& answer) const
{
    // A player who has logged out since the call wants none of its news; only those who wait for the answer get it. So
    // doParsing() makes the records, and does not hand on what concerns the whole client, as parseDataObject() does.
    const bool isOfEndedSession = _rpcRequest->isOfEndedSession();
    const auto parser = isOfEndedSession ? &DataParser::doParsing : &DataParser::parseDataObject;
    const bool areNewsWanted = !isOfEndedSession && !_areNewsOutdated;
    const Ref<DataVect> records = make<DataVect>();
    if (const Value meta = answer[u"meta"_s]; meta.isRecord())
        records->meta(meta);

    const Value payload = answer[u"payload"_s];
    QList<QString> keys = payload.keys();
    std::sort(keys.begin(), keys.end());
    bool areNewsTold = false;
    for (const QString& key : keys) {
        const QString type = DataParser::typeOf(key);
        const bool isNews = type == DataParser::NOTIFICATION;
        // The first entry of news tells those of all entries.
        if (isNews && (!areNewsWanted || std::exchange(areNewsTold, true)))
            continue;
        // Each row is read by itself, so that an odd one does not keep the others from those who wait for them.
        guard([&] { records->vectData().append(parser(type, isNews ? newsOf(payload) : payload[key])); });
    }
    return records;
}
