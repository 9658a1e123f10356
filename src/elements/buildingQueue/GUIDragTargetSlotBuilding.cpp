#include "elements/buildingQueue/GUIDragTargetSlotBuilding.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "elements/buildingQueue/GUIBuildingJobRow.h"
#include "elements/buildingQueue/GUIBuildingSlotContent.h"
#include "elements/buildingQueue/GUIDragItemBuilding.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"

static constexpr double Gap = GUIBuildingInfo::GAP_HANDLE;

Ref<Data_club_building> GUIDragTargetSlotBuilding::building() const { return as<Data_club_building>(itemData()); }

const Ref<GUIBuildingJobRow>& GUIDragTargetSlotBuilding::jobRow() const
{
    return static_cast<GUIDragItemBuilding*>(_item.get())->buildingInfo();
}

void GUIDragTargetSlotBuilding::buildItem(KQSprite* spAnchorItem)
{
    _item = make<GUIDragItemBuilding>(spAnchorItem);
    if (!_styleGUIDragTargetSlotBuilding->bDrawOutline)
        return;
    Pen pen(ShapePool::getShape(getContent()).get());
    pen.lineStyle(_styleGUIDragTargetSlotBuilding->outlineStyleDesc);
    pen.drawRoundRect(Gap, 0, _width - Gap, _height, Rounding());
}

void GUIDragTargetSlotBuildingRepair::buildItem(KQSprite* spAnchorItem)
{
    _item = make<GUIDragItemBuilding>(spAnchorItem, _nSlotID);
    _contentBG = make<GUIBuildingSlotContent>(getContent());
    _contentBG->move(Gap, 0);
    _contentBG->setSize(_width - Gap, _height);
    highlight(false);
}

void GUIDragTargetSlotBuildingRepair::bIsOpen(bool bIsOpen)
{
    _bIsOpen = bIsOpen;
    highlight(false);
}

void GUIDragTargetSlotBuildingRepair::highlight(bool bHighlight)
{
    _contentBG->setState(bHighlight                               ? GUIBuildingSlotContent::State::Selected
                         : _nSlotID < BuildingJob::nRunningJobs() ? GUIBuildingSlotContent::State::Active
                         : _bIsOpen                               ? GUIBuildingSlotContent::State::Open
                                                                  : GUIBuildingSlotContent::State::Closed);
}

void GUIDragTargetSlotBuildingRepair::setSlotSelectionState(bool bIsSelected)
{
    GUIDragTargetSlotBuilding::setSlotSelectionState(bIsSelected && itemData());
    jobRow()->bIsSelected(GUIDragTargetSlot::bIsSelected());
}

// Drops the selection, since the selected building has left.
void GUIDragTargetSlotBuildingRepair::update()
{
    if (!itemData())
        setSlotSelectionState(false);
}
