#include "elements/stadium/ArenaParts.h"

#include "datas/DataStadium.h"
#include "storage/DataStorage.h"

Ref<Data_club_building> ArenaParts::building(int nPart)
{
    for (const auto& building : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>())
        if (building->v_type == u"subtype" && building->v_category == NAMES.at(nPart))
            return building;
    return nullptr;
}
