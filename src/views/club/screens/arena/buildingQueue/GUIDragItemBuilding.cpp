#include "views/club/screens/arena/buildingQueue/GUIDragItemBuilding.h"

#include "game/records/DataStadium.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingJobRow.h"

Ref<GUIDragItem> GUIDragItemBuilding::createItem(Sprite* spParent) const
{
    return make<GUIDragItemBuilding>(spParent, _nSlotID);
}

void GUIDragItemBuilding::build()
{
    GUIDragItem::build();
    _buildingInfo = make<GUIBuildingJobRow>(getContent());
    _buildingInfo->nSlotID = _nSlotID;
    _buildingInfo->setSize(_width, _height);
}

void GUIDragItemBuilding::update()
{
    // A picture that fades in would blink each time that the building is lifted or dropped.
    constexpr bool FadeIn = true;
    _buildingInfo->setData(as<Data_club_building>(data()), !FadeIn);
}
