#include "core/remoteservice/RemoteService.h"

#include "core/remoteservice/AMFPHPNetConnection.h"
#include "runtime/base/Single.h"

static Ref<AMFPHPRequest> request(const QString& sCommand, QList<Value> aArguments)
{
    while (aArguments.last().isUndefined())
        aArguments.removeLast();
    return AMFPHPNetConnection::getInstance()->request(sCommand, aArguments);
}

RemoteService* RemoteService::getInstance() { return single<RemoteService>(); }

Ref<AMFPHPRequest> RemoteService::setElement(const QString& sTable, qint64 nId, const QString& sAction,
                                             const Value& oValues)
{
    return request(SET_ELEMENT, {sTable, nId, sAction, oValues});
}

Ref<AMFPHPRequest> RemoteService::processData(const QString& sContext, const Value& sAction, const Value& oParams)
{
    return request(PROCESS_DATA, {sContext, sAction, oParams});
}

Ref<XMLRPCRequest> RemoteService::phpAdsView(const QString& sRemoteAddr, const QString& sRegCcode, const Value& oParams)
{
    QList<Value> arguments = {Value::record({{u"remote_addr"_s, sRemoteAddr}})};
    for (const auto& [name, value] : oParams.members())
        arguments.append(name + u':' + value.toText());
    // The call always ends with these four, of which only the country changes.
    arguments += {0, u"0", sRegCcode, true};
    return make<XMLRPCRequest>(OPENX_VIEW, arguments);
}
