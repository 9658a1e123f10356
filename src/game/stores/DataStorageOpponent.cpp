#include "game/stores/DataStorageOpponent.h"

void DataStorageOpponent::reset()
{
    clearRows(stored_dataAccount, stored_dataClub, stored_dataLeague);
    renewLists(stored_dataVectClubBuilding, stored_dataVectClubBuildingUpgrades, stored_dataVectPlayer);
}
