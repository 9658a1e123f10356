#include "game/gateway/GameGateway.h"

#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"

namespace {

constexpr Literal INFO = u"configInfo", PING = u"maintenancePing";

// Forgets an equal question with its answer, so that the gateway is asked anew.
Ref<RPCRequest> ask(const QString& sContext)
{
    RemoteServiceCache::getInstance()->deleteCall(RemoteService::GET_INFO, {sContext});
    return Remote::getInfo(sContext, u""_s);
}

} // namespace

Ref<RPCRequest> GameGateway::address() { return ask(u"gateway"_s); }

Ref<RPCRequest> GameGateway::info() { return ask(INFO); }

Ref<RPCRequest> GameGateway::ping() { return ask(PING); }

bool GameGateway::isPing(const RPCRequest& request) { return request.aArguments().value(0).toText() == PING; }

Ref<RPCRequest> GameGateway::enter() { return Remote::getData(u"main"_s); }

Ref<RPCRequest> GameGateway::logout(bool bHard)
{
    return Remote::processData(u"logout"_s, u""_s, Value::record({{u"hard"_s, bHard}}));
}

Ref<RPCRequest> GameGateway::reportScreen(const QString& sView, const QString& sScreen)
{
    return Remote::processData(u"clientAction"_s, u"view_changed"_s,
                               Value::record({{u"view"_s, sView}, {u"screen"_s, sScreen}}));
}

Order GameGateway::cheat(const QString& sCode, const QString& sValue, const QString& sValue2)
{
    const auto orNull = [](const QString& sText) { return sText.isEmpty() ? Value(nullptr) : Value(sText); };
    return {Remote::processData(
                u"doSomethingForMe"_s, u""_s,
                Value::record({{u"code"_s, sCode}, {u"value"_s, orNull(sValue)}, {u"value2"_s, orNull(sValue2)}})),
            Trace::none()};
}
