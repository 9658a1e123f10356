#include "game/rules/UtilsCups.h"

#include "game/records/DataLeague.h"
#include "game/stores/DataStorage.h"

bool UtilsCups::bOwnClubPlaysInLowerCup()
{
    const auto& own = DataStorage::dataLeague();
    return own && bIsLowerCup(own->layer);
}

QString UtilsCups::getCupNameKey(qint64 nMaxLayer)
{
    return bIsLowerCup(nMaxLayer) ? u"label_cupselector%1"_s.arg(nMaxLayer) : u"label_cupselector1"_s;
}
