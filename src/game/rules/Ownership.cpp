#include "game/rules/Ownership.h"

#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

bool isOwnClub(qint64 id, const QString& database)
{
    const Data_club* own = DataStorage::dataClub();
    return own && own->club_id == id && own->club_db == database;
}
