#include "views/youth/screens/youthLeague/GUILeagueYouthMatchSchedule.h"

#include "game/gateway/YouthGateway.h"
#include "game/records/DataYouth.h"

Ref<RPCRequest> GUILeagueYouthMatchSchedule::request(const LeagueId& league) const
{
    return YouthGateway::matches(league);
}
