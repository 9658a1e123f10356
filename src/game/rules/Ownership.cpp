#include "game/rules/Ownership.h"

#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

bool isOwnClub(qint64 id, const QString& database)
{
    const Data_club* own = DataStorage::dataClub();
    return own && own->club_id == id && own->club_db == database;
}

bool sameRecord(const Data* a, const Data* b)
{
    return a == b || (a && b && a->id() != 0 && a->id() == b->id() && a->sType() == b->sType() && a->db() == b->db());
}
