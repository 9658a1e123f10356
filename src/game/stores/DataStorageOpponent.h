#pragma once

#include "game/stores/Stored.h"

class Data_account;
class Data_club;
class Data_league;

// Another club, which the player visits or meets in the live ticker.
class DataStorageOpponent : public Object {
public:
    static DataStorageOpponent* getInstance() { return perLogin<DataStorageOpponent>(); }

    void reset();

    // Each line declares the functions that read and change a row or a list, and its member, such as stored_dataClub.
    STORED_ROW(Data_account, dataAccount, setAccount)
    STORED_ROW(Data_club, dataClub, setClub)
    STORED_ROW(Data_league, dataLeague, setLeague)

    STORED_LIST(dataVectClubBuilding, updateClubBuilding, removeClubBuilding)
    STORED_LIST(dataVectClubBuildingUpgrades, updateClubBuildingUpgrades, removeClubBuildingUpgrades)
    STORED_LIST(dataVectPlayer, updatePlayer, removePlayer)

protected:
    void constructed() override;
};
