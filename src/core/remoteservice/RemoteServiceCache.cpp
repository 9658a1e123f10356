#include "core/remoteservice/RemoteServiceCache.h"

#include "core/datas/DataFrame.h"
#include "core/error/GameError.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/RemoteService.h"
#include "runtime/base/Single.h"

namespace {

// The action of a save that only notes that the player has read a quest or a piece of news.
constexpr Literal VIEWED = u"viewed";

bool areEqual(const Value& a, const Value& b)
{
    // A member that only one of the two has is compared with an undefined value.
    const auto sameMembers = [](const Value& x, const Value& y) {
        const Value::Members members = x.members();
        return std::all_of(members.begin(), members.end(),
                           [&](const auto& member) { return areEqual(member.second, y[member.first]); });
    };
    if (looselyEqual(a, b))
        return true;
    if (a.type() != b.type() || !(a.isList() || a.isRecord()))
        return false;
    return std::ranges::equal(a.items(), b.items(), areEqual) && sameMembers(a, b) && sameMembers(b, a);
}

// Whether a read asks for the data of another club or account than the player's own.
bool isOfOther(const Value& params)
{
    const auto isOther = [&](const QString& column, const QString& parameter, qint64 own) {
        const Value id = params.has(column) ? params[column] : params[parameter];
        return !id.isUndefined() && !looselyEqual(id, own);
    };
    return isOther(u"club_id"_s, u"clubId"_s, GatewayOwner::current().ownClubId()) ||
           isOther(u"account_id"_s, u"accountId"_s, AMFPHPNetConnection::getInstance()->nAccountId());
}

// Whether the row names this read. It means only the player's own data: reads of other clubs and accounts stay.
bool isMeant(const AMFPHPRequest* request, const Data_v_cache_control* row)
{
    if (request->sCommand() != row->call)
        return false;
    const bool isData = row->call == RemoteService::GET_DATA;
    const bool isElement = row->call == RemoteService::GET_ELEMENT;
    if (!isData && !isElement && row->call != RemoteService::GET_ELEMENTS)
        GameError::error(GameError::ERROR_UNKNOWN_IDENTIFIER + u' ' + row->call);

    const QList<Value>& arguments = request->aArguments();
    if (arguments[0].toText() != row->context)
        return false;
    if (isElement)
        return row->context_id <= 0 || looselyEqual(arguments[1], row->context_id);
    // The parameters of "getData", or the conditions of "getElements".
    const Value params = arguments[isData ? 1 : 2];
    const bool isOtherAction =
        isData && params.has(u"action"_s) && !row->action.isEmpty() && params[u"action"_s].toText() != row->action;
    return !isOtherAction && !isOfOther(params);
}

} // namespace

RemoteServiceCache* RemoteServiceCache::getInstance() { return single<RemoteServiceCache>(); }

Ref<AMFPHPRequest> RemoteServiceCache::getElements(const QString& sTable, const QString& sCcode, const Value& oForeign,
                                                   quint32 nLimitFrom, quint32 nLimitOffset, const QString& sOrderBy,
                                                   const QString& sOrderDirection, quint32 nCqTTL, quint32 nCqStale)
{
    if (!sOrderDirection.isNull() && !sOrderDirection.contains(u"asc", Qt::CaseInsensitive) &&
        !sOrderDirection.contains(u"desc", Qt::CaseInsensitive))
        GameError::error(u"No valid value for sorting: '"_s + sOrderDirection + u"' (needs to be 'asc' or 'desc'"_s);
    return sharedRequest(RemoteService::GET_ELEMENTS, {sTable, sCcode, oForeign, nLimitFrom, nLimitOffset, sOrderBy,
                                                       sOrderDirection, nCqTTL, nCqStale});
}

Ref<AMFPHPRequest> RemoteServiceCache::getElement(const QString& sTable, qint64 nId, const QString& sCcode)
{
    return sharedRequest(RemoteService::GET_ELEMENT, {sTable, nId, sCcode});
}

Ref<AMFPHPRequest> RemoteServiceCache::getData(const QString& sContext, const Value& oParams)
{
    return sharedRequest(RemoteService::GET_DATA, {sContext, oParams});
}

Ref<AMFPHPRequest> RemoteServiceCache::getInfo(const QString& sContext, const QString& sAction, const Value& oParams)
{
    return sharedRequest(RemoteService::GET_INFO, {sContext, sAction, oParams});
}

Ref<AMFPHPRequest> RemoteServiceCache::sharedRequest(const QString& sCommand, QList<Value> aArguments)
{
    // The gateway wants all arguments of a read, so those that are left out are sent as null.
    std::ranges::replace_if(aArguments, &Value::isUndefined, Value(nullptr));
    for (const Ref<AMFPHPRequest>& request : _requests) {
        if (request->sCommand() == sCommand && std::ranges::equal(request->aArguments(), aArguments, areEqual))
            return request;
    }
    // Makes room, since the list grows here only.
    forget(
        [](const AMFPHPRequest* request) { return request->isComplete() && request->processResponse()->isExpired(); });
    const bool bNeedsLogin = sCommand != RemoteService::GET_INFO;
    const Ref<AMFPHPRequest> request = AMFPHPNetConnection::getInstance()->request(sCommand, aArguments, bNeedsLogin);
    // Keeps the request and its answer for the next equal read, also when the first caller destroys it.
    request->bReleasedForDestroy(false);
    _requests.append(request);
    return request;
}

void RemoteServiceCache::deleteCall(const QString& sCommand, const QList<Value>& aArguments)
{
    forget([&](const AMFPHPRequest* request) {
        if (request->sCommand() != sCommand)
            return false;
        const QList<Value>& arguments = request->aArguments();
        const bool isWholeCall = aArguments.size() == arguments.size();
        return isWholeCall ? std::ranges::equal(arguments, aArguments, areEqual)
                           : areEqual(arguments.value(0), aArguments.value(0));
    });
}

void RemoteServiceCache::cacheControl(const Data_v_cache_control* dataCacheControl)
{
    const bool isAll = dataCacheControl->call == u"all";
    forget([&](const AMFPHPRequest* request) { return isAll || isMeant(request, dataCacheControl); });
}

void RemoteServiceCache::deleteAll()
{
    forget([](const AMFPHPRequest*) { return true; });
}

void RemoteServiceCache::deleteOutdatedBy(const RPCRequest& save)
{
    // A save that only notes what the player has read, or keeps a setting, changes nothing of his club. It outdates
    // only the answers about its own table.
    const QList<Value>& arguments = save.aArguments();
    const bool isOnlyNote =
        save.sCommand() == RemoteService::SET_ELEMENT &&
        (arguments.value(0).toText() == Data_preferences::DATA_ID || arguments.value(2).toText() == VIEWED);
    forget([&](const AMFPHPRequest* request) {
        const bool isSameTable = looselyEqual(request->aArguments().value(0), arguments.value(0));
        return !request->isPending() && (!isOnlyNote || isSameTable);
    });
}

void RemoteServiceCache::forget(const std::function<bool(const AMFPHPRequest*)>& isMeant)
{
    QList<Ref<AMFPHPRequest>> others;
    for (const Ref<AMFPHPRequest>& request : _requests) {
        if (!isMeant(request)) {
            others.append(request);
            continue;
        }
        // Whoever still has the request must ask the server anew.
        request->processResponse()->setLifeTime(0);
        request->bReleasedForDestroy(true);
    }
    _requests = others;
}
