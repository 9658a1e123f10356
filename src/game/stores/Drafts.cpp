/*
 * Keeps drafts in a file whose name contains the account id, so the account row must have arrived
 * before the first read or write.
 */
#include "game/stores/Drafts.h"

#include "core/storage/FileSystemStorage.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/Single.h"

namespace {

// The file with the drafts of the player who is logged in.
struct DraftFile : FileSystemStorage {
    DraftFile() : FileSystemStorage(u"drafts"_s + QString::number(DataStorage::dataAccount()->account_id)) {}
};

} // namespace

Value Drafts::read(const QString& sKey) { return perLogin<DraftFile>()->readKey(sKey); }

void Drafts::write(const QString& sKey, const Value& draft)
{
    // The contents are compared, so a draft that has not changed causes no write.
    if (!deeplyEqual(read(sKey), draft))
        perLogin<DraftFile>()->writeKey(sKey, draft);
}

QString Drafts::keyFor(const Data_club& club, const QString& sWhat)
{
    // For "cards", a club_db of "a" and the club_id 7, the key is "cards a 7".
    return sWhat + u' ' + club.club_db + u' ' + QString::number(club.club_id);
}
