#include "views/youth/screens/youthLeague/GUIYouthAwardInfoContainer.h"

#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataLeague.h"
#include "game/stores/DataStorage.h"

void GUIYouthAwardInfoContainer::setData(int nRank)
{
    const bool bChampion = nRank == 1;
    // The league of the youth has the same layer as that of the first team.
    const double nMoney = amountOf(bChampion ? u"youthchampion"_s : u"youth_vice"_s, DataStorage::dataLeague()->layer);
    constexpr bool StandsOut = true;
    GUILeaguePrizes::setData(
        nRank,
        {{GLocale::getLang(bChampion ? u"label_seasonbonus"_s : u"label_reward"_s), Conversion::currency(nMoney)}},
        !StandsOut);
}
