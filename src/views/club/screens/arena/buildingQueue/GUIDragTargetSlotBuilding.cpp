#include "views/club/screens/arena/buildingQueue/GUIDragTargetSlotBuilding.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingJobRow.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingSlotContent.h"
#include "views/club/screens/arena/buildingQueue/GUIDragItemBuilding.h"

// The handle by which a building is dragged stands at the left, outside the slot's outline.
static constexpr double HandleWidth = GUIBuildingInfo::GAP_HANDLE;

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
    pen.drawRoundRect(HandleWidth, 0, _width - HandleWidth, _height, Rounding());
}

void GUIDragTargetSlotBuildingRepair::buildItem(KQSprite* spAnchorItem)
{
    _item = make<GUIDragItemBuilding>(spAnchorItem, _nSlotID);
    _contentBG = make<GUIBuildingSlotContent>(getContent());
    _contentBG->move(HandleWidth, 0);
    _contentBG->setSize(_width - HandleWidth, _height);
    showOwnState();
}

void GUIDragTargetSlotBuildingRepair::bIsOpen(bool bIsOpen)
{
    _bIsOpen = bIsOpen;
    showOwnState();
}

void GUIDragTargetSlotBuildingRepair::highlight(bool bHighlight)
{
    if (bHighlight)
        _contentBG->setState(GUIBuildingSlotContent::State::Selected);
    else
        showOwnState();
}

void GUIDragTargetSlotBuildingRepair::showOwnState()
{
    using State = GUIBuildingSlotContent::State;
    // The builders work at the jobs in the first places. All others wait.
    const bool bIsWorkedOn = _nSlotID < BuildingJob::nRunningJobs();
    _contentBG->setState(bIsWorkedOn ? State::Active : _bIsOpen ? State::Open : State::Closed);
}

void GUIDragTargetSlotBuildingRepair::setSlotSelectionState(bool bIsSelected)
{
    // An empty place can't be selected.
    const bool bIsJobSelected = bIsSelected && itemData();
    GUIDragTargetSlotBuilding::setSlotSelectionState(bIsJobSelected);
    jobRow()->bIsSelected(bIsJobSelected);
}

// Ends the selection when the selected building has left.
void GUIDragTargetSlotBuildingRepair::update()
{
    if (!itemData())
        setSlotSelectionState(false);
}
