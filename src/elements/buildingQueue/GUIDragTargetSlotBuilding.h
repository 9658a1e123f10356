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

// A slot for a building that is dragged: in the list, in the queue, or in the trash.
class GUIDragTargetSlotBuilding : public GUIDragTargetSlot {
public:
    using GUIDragTargetSlot::GUIDragTargetSlot;

    Ref<Data_club_building> building() const;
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

// A place in the queue. While it is empty it says what it is good for.
class GUIDragTargetSlotBuildingRepair : public GUIDragTargetSlotBuilding {
public:
    GUIDragTargetSlotBuildingRepair(Sprite* spParent, int nSlotID)
        : GUIDragTargetSlotBuilding(spParent),
          _nSlotID(nSlotID)
    {}

    int nSlotID() const { return _nSlotID; }
    // Sets whether a building may come here next. Where builders work, it always may.
    void bIsOpen(bool bIsOpen);

    void highlight(bool bHighlight) override;
    void setSlotSelectionState(bool bIsSelected) override;

protected:
    void buildItem(KQSprite* spAnchorItem) override;
    void update() override;

private:
    const int _nSlotID;
    bool _bIsOpen = false;
    Ref<GUIBuildingSlotContent> _contentBG;
};
