#include "views/club/screens/arena/buildingQueue/GUIBuildingConditionList.h"

#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragManager.h"
#include "game/records/DataStadium.h"
#include "views/club/screens/arena/buildingQueue/ConstructionQueue.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingInfo.h"
#include "views/club/screens/arena/buildingQueue/GUIDragTargetSlotBuilding.h"

static constexpr double RowHeight = 64, RowGap = 6, Margin = 4;

void GUIBuildingConditionList::build()
{
    _scrollPane = make<GUIBlittedScrollPane>(this);
    _scrollPane->styleGUIBlittedScrollPane()->nMarginBottom = Margin;
    _scrollPane->setSize(_width, _height);
}

// The rows' slots stand in the drag manager, which lives on.
void GUIBuildingConditionList::onDestroy()
{
    for (const Row& row : _rows)
        removeRow(row);
    _rows.clear();
    GUIElement::onDestroy();
}

// Returns whether the player has just thrown the building's job away. Else one with a job is not in this list.
static bool isGivenUp(const Data_club_building& building) { return building.build_queue_pos > 0; }

void GUIBuildingConditionList::setData(const QList<Ref<Data_club_building>>& buildings, const ConstructionQueue& queue,
                                       bool bFadeIn)
{
    QList<Ref<Data_club_building>> shown;
    std::ranges::copy_if(buildings, std::back_inserter(shown), [&](const Ref<Data_club_building>& building) {
        // On a plot of level 0 nothing stands that could wear out.
        return building->level > 0 && queue.placeOf(building) == ConstructionQueue::OUTSIDE;
    });
    std::ranges::sort(shown, {}, [](const Ref<Data_club_building>& building) {
        // By the ids, buildings that are equally worn always stand in the same order.
        return std::pair(building->condition, building->club_building_id);
    });

    std::vector<Row> before = std::exchange(_rows, {});
    double y = Margin;
    for (const Ref<Data_club_building>& building : shown) {
        // A building with news is a new record, and gets a new row.
        const auto known = std::ranges::find(before, building, &Row::building);
        if (known != before.end()) {
            _rows.push_back(*known);
            if (bFadeIn)
                known->info->setData(building, bFadeIn, isGivenUp(*building));
            before.erase(known);
        } else {
            _rows.push_back(makeRow(building, bFadeIn));
        }
        const Row& row = _rows.back();
        row.info->show();
        row.info->move(Margin, y);
        if (row.slot) {
            row.slot->move(Margin, y);
            row.slot->bIsItemDraggable(!queue.bIsFull());
        }
        y += RowHeight + RowGap;
    }
    for (const Row& row : before)
        removeRow(row);
    _scrollPane->update();
}

GUIBuildingConditionList::Row GUIBuildingConditionList::makeRow(const Ref<Data_club_building>& building, bool bFadeIn)
{
    const double nWidth = _scrollPane->getContainerWidth() - 2 * Margin;
    Row row = {building, make<GUIBuildingConditionRow>(_scrollPane->getContainer()), nullptr};
    row.info->setSize(nWidth, RowHeight);
    row.info->setData(building, bFadeIn, isGivenUp(*building));
    if (building->condition < GUIBuildingConditionRow::GOOD_CONDITION) {
        // The slot lies over the row, which shows the building for it.
        row.slot = make<GUIDragTargetSlotBuilding>(_scrollPane->getContainer());
        row.slot->styleGUIDragTargetSlot()->bIsReplaceable = false;
        row.slot->setSize(nWidth, RowHeight);
        row.slot->item()->alpha(0);
        row.slot->setItemData(building);
        _dragManager->addTargetSlot(row.slot);
    }
    return row;
}

void GUIBuildingConditionList::removeRow(const Row& row)
{
    row.info->destroy();
    if (!row.slot)
        return;
    _dragManager->removeTargetSlot(row.slot);
    row.slot->destroy();
}

void GUIBuildingConditionList::hideRow(const GUIDragTargetSlot* slot)
{
    const auto row =
        std::ranges::find(_rows, slot, [](const Row& row) -> const GUIDragTargetSlot* { return row.slot; });
    if (row != _rows.end())
        row->info->hide();
}

void GUIBuildingConditionList::enable() { _scrollPane->enable(); }
void GUIBuildingConditionList::disable() { _scrollPane->disable(); }
