#pragma once

#include "core/types/LineStyleDescriptor.h"
#include "core/ui/dragging/GUIDragTargetSlot.h"
#include "core/util/UtilsColor.h"

class Data_club_building;
class GUIBuildingJobRow;
class GUIBuildingSlotContent;

class StyleGUIDragTargetSlotBuilding : public Object {
public:
    bool bDrawOutline = false;
    LineStyleDescriptor outlineStyleDesc = {1, UtilsColor::COLOR_GRAY_MIDDLE};
};

// A slot from which a building can be dragged, or into which it can be dropped: a row of the list, a place in the
// queue, or the trash.
class GUIDragTargetSlotBuilding : public GUIDragTargetSlot {
public:
    using GUIDragTargetSlot::GUIDragTargetSlot;

    // Returns the building in the slot, or nullptr.
    Ref<Data_club_building> building() const;
    // Returns the row that shows the building and its job.
    const Ref<GUIBuildingJobRow>& jobRow() const;

    const Ref<StyleGUIDragTargetSlotBuilding>& styleGUIDragTargetSlotBuilding() const
    {
        return _styleGUIDragTargetSlotBuilding;
    }

protected:
    void buildItem(KQSprite* spAnchorItem) override;

private:
    Ref<StyleGUIDragTargetSlotBuilding> _styleGUIDragTargetSlotBuilding = make<StyleGUIDragTargetSlotBuilding>();
};

// A place in the queue of jobs, which are constructions as well as repairs. nSlotID counts the places from 0.
class GUIDragTargetSlotBuildingRepair : public GUIDragTargetSlotBuilding {
public:
    GUIDragTargetSlotBuildingRepair(Sprite* spParent, int nSlotID)
        : GUIDragTargetSlotBuilding(spParent),
          _nSlotID(nSlotID)
    {}

    int nSlotID() const { return _nSlotID; }
    // Sets whether all places before this one are taken. Then a job stands here, or the next one comes here.
    void bIsOpen(bool bIsOpen);

    void highlight(bool bHighlight) override;
    void setSlotSelectionState(bool bIsSelected) override;

protected:
    void buildItem(KQSprite* spAnchorItem) override;
    void update() override;

private:
    // Shows how the place looks while it is not highlighted.
    void showOwnState();

    const int _nSlotID;
    bool _bIsOpen = false;
    Ref<GUIBuildingSlotContent> _contentBG;
};
