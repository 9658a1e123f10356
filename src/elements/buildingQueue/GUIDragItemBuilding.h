#pragma once

#include "core/ui/dragging/GUIDragItem.h"

class GUIBuildingJobRow;

// A building as a job, in a place of the queue or on its way there.
class GUIDragItemBuilding : public GUIDragItem {
public:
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
