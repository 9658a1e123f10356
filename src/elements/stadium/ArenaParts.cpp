/*
 * Searches the stored club buildings on each call for the arena part with the category
 * NAMES[nPart]; nPart must be 0 to 8.
 */
#include "elements/stadium/ArenaParts.h"

#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"

Ref<Data_club_building> ArenaParts::building(int nPart)
{
    for (const auto& building : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>())
        if (building->isArenaPart() && building->v_category == NAMES.at(nPart))
            return building;
    return nullptr;
}
