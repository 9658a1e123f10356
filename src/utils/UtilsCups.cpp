/*
 * Tests the own club's league layer and builds text keys for cups.
 */
#include "utils/UtilsCups.h"

#include "datas/DataLeague.h"
#include "storage/DataStorage.h"

bool UtilsCups::bOwnClubPlaysInLowerCup()
{
    const auto& own = DataStorage::dataLeague();
    return own && bIsLowerCup(own->layer);
}

QString UtilsCups::getCupNameKey(qint64 nMaxLayer)
{
    // Layers outside the lower cups share label_cupselector1.
    return u"label_cupselector"_s + QString::number(bIsLowerCup(nMaxLayer) ? nMaxLayer : 1);
}
