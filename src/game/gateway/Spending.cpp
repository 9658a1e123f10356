#include "game/gateway/Spending.h"

#include "game/records/DataClub.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"

Trace Spending::ofStars(const QString& sPlace)
{
    return Trace::taken([] { return DataStorage::dataVirtualClubResources()->stars; }, sPlace);
}

Trace Spending::ofCard(qint64 nCardId)
{
    return Trace::taken([nCardId] { return UtilsCard::getPlayableAmount(nCardId); }, u"text_look_cards"_s);
}
