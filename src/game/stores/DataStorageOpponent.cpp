/*
 * Hands its reset() to the common reset on construction; afterwards the rows are nullptr, while
 * the lists are empty but still there.
 */
#include "game/stores/DataStorageOpponent.h"

#include "runtime/base/ResetSingles.h"

void DataStorageOpponent::constructed() { forgetsWithReset({this, &DataStorageOpponent::reset}); }

void DataStorageOpponent::reset()
{
    clearRows(stored_dataAccount, stored_dataClub, stored_dataLeague);
    renewLists(stored_dataVectClubBuilding, stored_dataVectClubBuildingUpgrades, stored_dataVectPlayer);
}
