/*
 * Puts a translated "deleted" label where an id above 0 has no name, changing the caller's string
 * in place.
 */
#include "game/records/Gone.h"

#include "core/util/GLocale.h"

static void complete(qint64 nId, QString& sName, const QString& sKey)
{
    if (nId > 0 && sName.isEmpty())
        sName = GLocale::getLang(sKey);
}

void Gone::completeClub(qint64 nId, QString& sName) { complete(nId, sName, u"label_club_deleted"_s); }

void Gone::completeClub(qint64 nId, QString& sName, QString& sFullName)
{
    // The short name borrows first, so the label appears only if both are empty, and then in both.
    if (sName.isEmpty())
        sName = sFullName;
    completeClub(nId, sName);
    if (sFullName.isEmpty())
        sFullName = sName;
}

void Gone::completeManager(qint64 nId, QString& sAlias) { complete(nId, sAlias, u"label_manager_deleted"_s); }
