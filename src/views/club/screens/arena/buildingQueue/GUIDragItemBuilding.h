#pragma once

#include "core/ui/dragging/GUIDragItem.h"

class GUIBuildingJobRow;

// A building that the player drags. It looks like a job of the building queue, also while nothing is done to it yet.
class GUIDragItemBuilding : public GUIDragItem {
public:
    // nSlotID is the item's place in the queue; -1 for one outside of it.
    explicit GUIDragItemBuilding(Sprite* spParent, int nSlotID = -1) : GUIDragItem(spParent), _nSlotID(nSlotID) {}

    Ref<GUIDragItem> createItem(Sprite* spParent) const override;

    const Ref<GUIBuildingJobRow>& buildingInfo() const { return _buildingInfo; }

protected:
    void build() override;
    void update() override;

private:
    const int _nSlotID;
    Ref<GUIBuildingJobRow> _buildingInfo;
};
