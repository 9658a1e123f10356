#include "views/youth/screens/youthLeague/GUILeagueYouthMatchSchedule.h"

#include "game/gateway/YouthGateway.h"

void GUILeagueYouthMatchSchedule::init()
{
    GUILeagueMatchSchedule::init();
    _nGap = 4;
    _nEdge = 2;
}

Ref<RPCRequest> GUILeagueYouthMatchSchedule::request(const LeagueId& league) const
{
    return YouthGateway::matches(league);
}
