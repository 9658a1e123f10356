#include "game/stores/DataStorage.h"

#include "game/records/DataNews.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataQuest.h"
#include "runtime/base/ResetSingles.h"

void DataStorage::constructed() { forgetsWithReset({this, &DataStorage::reset}); }

void DataStorage::reset()
{
    // Whoever still shows these lists shall see that nothing is left in them.
    if (stored_UserEventList)
        stored_UserEventList->cue_list.clear();
    if (stored_QuestList)
        stored_QuestList->cue_list.clear();

    // The configurations of staff, matches and the lottery stay until the server sends new ones.
    clearRows(stored_dataAccount, stored_dataClub, stored_dataLeague, stored_dataFormation, stored_dataArenaFeatures,
              stored_dataVirtualClubResources, stored_dataVirtualCardDeckBoosterAmount, stored_dataShopOffers,
              stored_dataVirtualTorvel1on1, stored_dataDisabledViews, stored_UserEventList, stored_QuestList,
              stored_dataConfigAccount, stored_dataConfigClub, stored_dataConfigGame, stored_dataConfigGeneral,
              stored_dataConfigPlayer, stored_dataConfigTorvel, stored_dataConfigTorvel1on1);
    renewLists(stored_dataVectPlayer, stored_dataVectEmployees, stored_dataVectClubBuilding,
               stored_dataVectClubBuildingUpgrades, stored_dataVectArenaBuildings, stored_dataVectArenaThemes,
               stored_dataVectCardStack);
}

bool DataStorage::keepOnly(const QSet<const Data*>& rows)
{
    const auto isTold = [&](const Ref<Data>& row) { return rows.contains(row.get()); };
    for (const auto& list : {stored_dataVectEmployees, stored_dataVectClubBuilding, stored_dataVectClubBuildingUpgrades,
                             stored_dataVectCardStack})
        list->vectData().removeIf(std::not_fn(isTold));
    // The server may have told the squad in a single row, by which setPlayers() has replaced it. Then `rows` names none
    // of its footballers, and all stay.
    QList<Ref<Data>>& squad = stored_dataVectPlayer->vectData();
    if (std::ranges::none_of(squad, isTold))
        return false;
    return squad.removeIf(std::not_fn(isTold)) > 0;
}

void DataStorage::setPlayers(const QList<Ref<Data_player>>& players)
{
    stored_dataVectPlayer->vectData({players.begin(), players.end()});
}
