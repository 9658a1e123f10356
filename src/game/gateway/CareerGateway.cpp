#include "game/gateway/CareerGateway.h"

#include "core/remoteservice/Remote.h"

Ref<RPCRequest> CareerGateway::achievements() { return Remote::getData(u"achievementInit"_s, Value::record()); }

Ref<RPCRequest> CareerGateway::achievementsOf(const QString& sCategory, bool bCombos)
{
    return Remote::getData(
        u"achievementsCategory"_s,
        Value::record({{u"category"_s, sCategory}, {u"subCategory"_s, bCombos ? u"combo"_s : u"basic"_s}}));
}
