#pragma once

#include "core/ui/dragging/DragItemPolicy.h"
#include "core/ui/elements/GUINestedElement.h"

#include <QMarginsF>

class Data;
class GUIDragItem;

class StyleGUIDragTargetSlot : public Object {
public:
    // Whether a filled slot accepts another item. The old one then goes where the new one came from.
    bool bIsReplaceable = true;
    // Whether the slot holds any number of items of one record.
    bool bIsStackable = false;
    // The gaps between the item and the slot's edges.
    double nSpaceBorderX = 0;
    double nSpaceBorderY = 0;
    // How far beside the slot a drop still counts.
    double nDragOffset = 0;
};

// A place for one item, or for a stack of them. A GUIDragManager moves items from slot to slot. A class of slots makes
// its item in buildItem(), and shows in its overrides whether it is selected or could take what is dragged. What a slot
// tells:
//
//     setItemData   ElementEvent::CHANGE_EVENT
//     press         ElementMouseEvent::PRESS_EVENT
//     tap           ElementMouseEvent::CLICK_EVENT
class GUIDragTargetSlot : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Puts items into the slot. Without a record it takes them out.
    virtual void setItemData(const Ref<Data>& data = nullptr, int nAmount = 1);
    // Shows faintly, behind the item, what belongs here. Does nothing in slots without a _itemPreview.
    void setPreviewItemData(const Ref<Data>& data);

    const Ref<GUIDragItem>& item() const { return _item; }
    // Returns the record of the item in the slot, or nullptr.
    Ref<Data> itemData() const;
    int nAmount() const { return _nAmount; }
    void nAmount(int nAmount) { _nAmount = nAmount; }

    // Whether the slot would take the item now.
    virtual bool checkPolicy(const GUIDragItem* item) const;
    // Returns the rule that tells which items belong into the slot; nullptr if all do.
    const Ref<DragItemPolicy>& itemPolicy() const { return _itemPolicy; }
    void itemPolicy(const Ref<DragItemPolicy>& policy) { _itemPolicy = policy; }
    // Notes that an item is on its way to the slot. Until it has arrived, only a stack accepts another one.
    void incVirtualAmount() { ++_nVirtualAmount; }

    // Sets how far beside the slot taps and drops still count. Neighbours must not reach into each other.
    void extendReach(double nBeyond);
    // Sets how far beside the slot taps still count, on each side.
    void extendTapArea(const QMarginsF& beyond);
    // Whether the pointer is where taps count for the slot.
    bool bIsBelowPointer();

    // Marks the slot as a place for what is dragged or selected.
    virtual void highlight(bool) {}
    // Selects or unselects the slot. Every tap changes that.
    virtual void setSlotSelectionState(bool bIsSelected) { _bIsSelected = bIsSelected; }
    bool bIsSelected() const { return _bIsSelected; }

    // Whether the slot is disabled. It then takes no taps and gives nothing away, but still receives items. A blocked
    // slot can't be enabled.
    bool bIsDisabled() const { return _bIsDisabled; }
    void bIsDisabled(bool bIsDisabled);
    bool bBlockedState() const { return _bBlockedState; }
    void bBlockedState(bool bBlocked) { _bBlockedState = bBlocked; }
    bool bIsItemDraggable() const { return _bIsItemDraggable; }
    void bIsItemDraggable(bool bIsDraggable);

    const Ref<StyleGUIDragTargetSlot>& styleGUIDragTargetSlot() const { return _styleGUIDragTargetSlot; }

protected:
    void build() override;
    // Draws the background over all of the slot, so that every part of it takes the pointer.
    virtual void drawBackground();
    // Creates _item in this sprite, which is also _spAnchorItem.
    virtual void buildItem(KQSprite* spAnchorItem) = 0;
    // Creates _itemPreview behind the item, in classes of slots that have one.
    virtual void buildPreviewItem() {}
    // Called after every setItemData().
    virtual void update() {}

    virtual void onPress();
    virtual void onClick();
    // Called when the slot was enabled or disabled.
    virtual void showState() {}

    Ref<GUIDragItem> _item;
    Ref<GUIDragItem> _itemPreview;
    Ref<KQSprite> _spBG;
    Ref<KQSprite> _spAnchorItem;

private:
    QRectF tapArea() const { return QRectF(0, 0, width(), height()).marginsAdded(_reach); }
    void placeItem(GUIDragItem* item) const;
    void onRelease();

    Ref<StyleGUIDragTargetSlot> _styleGUIDragTargetSlot = make<StyleGUIDragTargetSlot>();
    Ref<DragItemPolicy> _itemPolicy;
    int _nAmount = 0;
    // The number of items on their way to the slot.
    int _nVirtualAmount = 0;
    QMarginsF _reach;
    bool _bIsSelected = false;
    bool _bIsDisabled = true;
    bool _bBlockedState = false;
    bool _bIsItemDraggable = false;
};
