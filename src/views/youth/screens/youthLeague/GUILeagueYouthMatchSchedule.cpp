#include "views/youth/screens/youthLeague/GUILeagueYouthMatchSchedule.h"

#include "core/remoteservice/Remote.h"
#include "game/records/DataYouth.h"

Ref<RPCRequest> GUILeagueYouthMatchSchedule::request(const LeagueId& league) const
{
    return Remote::getElements(Data_youthmatch::DATA_ID, league.sCcode, league.youthColumns(), 0, 0, u"gmt_time"_s,
                               u"ASC"_s);
}
