#include "elements/stadium/ArenaParts.h"

#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"

bool ArenaParts::contains(const Data_club_building& building) { return building.v_type == u"subtype"; }

Ref<Data_club_building> ArenaParts::building(int nPart)
{
    for (const auto& building : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>())
        if (contains(*building) && building->v_category == NAMES.at(nPart))
            return building;
    return nullptr;
}
