#include "views/youth/screens/youthLeague/GUIYouthAwardInfoContainer.h"

#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataLeague.h"
#include "game/stores/DataStorage.h"

void GUIYouthAwardInfoContainer::setData(int nRank)
{
    const bool bChampion = nRank == 1;
    // The youth plays in a league of the same number as the first team.
    const double nMoney = amountOf(bChampion ? u"youthchampion"_s : u"youth_vice"_s, DataStorage::dataLeague()->layer);
    GUILeaguePrizes::setData(nRank, {{GLocale::getLang(bChampion ? u"label_seasonbonus"_s : u"label_reward"_s),
                                      Conversion::currency(nMoney)}});
}
