#include "elements/league/LeagueId.h"

#include "core/remoteservice/RemoteServiceCache.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/stores/DataStorage.h"

LeagueId LeagueId::own()
{
    const Ref<Data_league>& league = DataStorage::dataLeague();
    if (!league)
        return {};
    return {DataStorage::dataClub()->club_db.toUpper(), int(DataStorage::dataConfigGame()->season_current),
            int(league->layer), int(league->division)};
}

Value LeagueId::columns() const
{
    return Value::record(
        {{u"season"_s, nSeason}, {u"layer"_s, nLayer}, {u"division"_s, nDivision}, {u"ccode"_s, sCcode}});
}

Ref<RPCRequest> LeagueId::request() const
{
    return RemoteServiceCache::getInstance()->getData(u"getLeague"_s, columns());
}
