#include "core/remoteservice/ClientCalls.h"

#include "core/datas/DataFrame.h"
#include "core/remoteservice/Remote.h"

Ref<RPCRequest> ClientCalls::tick() { return Remote::processData(u"tick"_s); }

Ref<RPCRequest> ClientCalls::reportError(const QString& sMessage, const QString& sCallChain, const QString& sView,
                                         const QString& sScreen)
{
    // The number under which the server files these reports.
    constexpr int ClientError = 1;
    constexpr std::nullptr_t NoAction = nullptr;
    return Remote::processData(u"log"_s, NoAction,
                               Value::record({{u"type"_s, ClientError},
                                              {u"message"_s, sMessage},
                                              {u"info"_s, Value::record({{u"view"_s, sView}, {u"screen"_s, sScreen}})},
                                              {u"backtrace"_s, sCallChain}}));
}

Order ClientCalls::saveSetting(qint64 nAccount, const QString& sKey, const Value& oValue)
{
    // The gateway finds the setting by account and key, so the call names no id and no action.
    return {Remote::setElement(Data_preferences::DATA_ID, Remote::NoRow, u""_s,
                               Value::record({{u"account_id"_s, nAccount}, {u"key"_s, sKey}, {u"value"_s, oValue}})),
            Trace::sendAgain()};
}
