#include "game/gateway/LeagueId.h"

#include "core/error/GameError.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/stores/DataStorage.h"

LeagueId LeagueId::own()
{
    const Ref<Data_league>& league = DataStorage::dataLeague();
    if (!league)
        return {};
    const QString& sDatabase = DataStorage::dataClub()->club_db;
    return {sDatabase.toUpper(), int(DataStorage::dataConfigGame()->season_current), int(league->layer),
            int(league->division), sDatabase};
}

LeagueId LeagueId::fromArguments(const Value& args)
{
    if (args.size() == 1)
        return own();
    if (args.size() != 4)
        GameError::error(u"The league screen needs to be initialized with exactly 4 parameters! "_s);
    // The arguments may be from a season that is over, so the current one is taken.
    const QString sCcode = args.at(0).toText();
    return {sCcode.toUpper(), int(DataStorage::dataConfigGame()->season_current), args.at(2).toInt(),
            args.at(3).toInt(), sCcode};
}

bool LeagueId::isOwnClub(qint64 nClubId) const
{
    const Ref<Data_club>& club = DataStorage::dataClub();
    return club->club_id == nClubId && club->club_db.compare(sCcode, Qt::CaseInsensitive) == 0;
}

Value LeagueId::columns() const
{
    return Value::record(
        {{u"season"_s, nSeason}, {u"layer"_s, nLayer}, {u"division"_s, nDivision}, {u"ccode"_s, sCcode}});
}
