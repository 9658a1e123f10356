#include "game/gateway/ClubParameters.h"

#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

Value withOwnClub(Value oParams)
{
    const Data_club& club = *DataStorage::dataClub();
    oParams.set(u"club_id"_s, club.club_id);
    oParams.set(u"club_db"_s, club.club_db);
    return oParams;
}

Ref<RPCRequest> rowsOf(const Data_club& club, const QString& sTable, int nMost, const QString& sOrderBy,
                       const QString& sDirection)
{
    return Remote::getElements(sTable, club.club_db, Value::record({{u"club_id"_s, club.club_id}}), Remote::FirstRow,
                               nMost, sOrderBy, sDirection);
}
