#pragma once

#include "core/events/ElementMouseEvent.h"
#include "runtime/time/Tween.h"

#include <QPointF>

#include <functional>

class Data;
class DragEvent;
class GUIDragItem;
class GUIDragTargetSlot;

class StyleGUIDragManager : public Object {
public:
    double nAlphaDraggedItem = 0.5;
    double nScaleDragged = 1;
    // The look of the slot that would take the item if it were dropped now.
    double nScaleTargetSlotOnOver = 1;
    ColorTransform colorTransformTargetSlotOnOver = {0.5, 0.7, 0.9};
    double nTimeItemMoveAnimation = 0.3;
    Ease sTransitionMoveAnimation = Ease::QuadOut;
    // A press becomes a drag after half a second, or once the finger has moved by 20 points. With this flag the
    // milliseconds and the points below count instead.
    bool bUseCustomDragParams = false;
    double nCustomDragDelay = 1100;
    double nCustomDragOffsetX = 40;
    double nCustomDragOffsetY = 120;
};

// Moves items between the slots that a screen registers with it, as the player drags them. It knows no rules: the
// slots say what they accept. Its owner follows what happens by events, most of them a DragManagerEvent:
//
//     press     SLOT_SELECTED, START_DRAG_DETECTION
//     drag      DragEvent::START_DRAG_EVENT: the item has left its slot
//               SLOT_FOUND: the finger has come to a slot that accepts the item
//               SLOT_LOST: there is no such slot under it any more
//     release   DragEvent::STOP_DRAG_EVENT, or ABORT_DRAG_DETECTION if there was no drag
//     arrival   SLOT_FILLED, once for every slot
//
// An item that is dropped where no slot takes it goes to the slot that the owner's DefaultSlot function returns.
// Without such a function it goes back where it came from. Slots that are destroyed need not be removed first.
class GUIDragManager : public EventDispatcher {
public:
    // Returns the slot where a record belongs. If it returns nullptr the item fades away. The manager may outlive the
    // object that answers:
    //
    //     [self = Weak(this)](const Data* data) { return self ? self->getDefaultSlot(data) : nullptr; }
    using DefaultSlot = std::function<GUIDragTargetSlot*(const Data* data)>;

    explicit GUIDragManager(const DefaultSlot& funcGetDefaultSlot = {}, bool bUseHighlighting = true)
        : _funcGetDefaultSlot(funcGetDefaultSlot),
          _bUseHighlighting(bUseHighlighting)
    {}

    void addTargetSlot(GUIDragTargetSlot* slot);
    void removeTargetSlot(GUIDragTargetSlot* slot);
    void removeAllTargetSlots();
    bool hasTargetSlot(const GUIDragTargetSlot* slot) const;
    // Returns the slots in order of registration: the first one that accepts an item gets it.
    std::vector<Ref<GUIDragTargetSlot>> vectorSlots() const;

    // Enables or disables all slots. A blocked one can't be enabled.
    void setAllTargetSlotsStates(bool bEnable = true);
    void setAllTargetSlotsStatesBlock(bool bBlocked = false);
    // Locks all slots, also those that are added meanwhile. Locked slots can't be pressed, but still receive items.
    void lockSlots(bool bLock);
    bool bSlotsLocked() const { return _bSlotsLocked; }

    // Takes an item out of a slot. With bPushCardToCardDeck it goes to its DefaultSlot, otherwise it vanishes.
    void clearSlot(GUIDragTargetSlot* slot, bool bPushCardToCardDeck = true, bool bAnimatePushBack = false);

    void enableDragging();
    // Drops what is being dragged.
    void disableDragging();
    void destroy();

    // Returns the selected slot, or the one that the dragged item comes from.
    GUIDragTargetSlot* slotCurrent() const;
    // Returns the dragged item; nullptr except between START_DRAG_EVENT and STOP_DRAG_EVENT.
    const Ref<GUIDragItem>& dragItemCurrent() const { return _dragItemCurrent; }
    // Whether any item is out of its slot: dragged, or moving to another one.
    bool bHasItemsOnTheirWay() const;
    // Puts the dragged item back where it came from, and all moving items into their slots, at once.
    void bringItemsIn();

    void funcGetDefaultSlot(const DefaultSlot& function) { _funcGetDefaultSlot = function; }
    // Sets whether items are seen moving to their slots. enableDragging() switches it on again.
    void bShowAnimation(bool bShow) { _bShowAnimation = bShow; }
    const Ref<StyleGUIDragManager>& styleGUIDragManager() const { return _styleGUIDragManager; }

protected:
    void constructed() override;

    // Changes the selection after a press on a slot.
    virtual void selectSlot(GUIDragTargetSlot* slot);
    // Called when an item leaves its slot. A selection by taps ends then.
    virtual void resetForDragStart() {}
    virtual void onSlotPressed(const ElementMouseEvent& event);
    virtual void onSlotClicked(const ElementMouseEvent& event);
    // Watches whether the press on a slot becomes a drag.
    void detectDrag(GUIDragTargetSlot* slot);

    void slotCurrent(GUIDragTargetSlot* slot);
    void switchItemsBetweenSlots(GUIDragTargetSlot* slot1, GUIDragTargetSlot* slot2, bool bIsAnimated = true);
    // Marks the slots that accept the item. nullptr ends that.
    void highlightTargetSlots(const GUIDragItem* item);

private:
    void listen(GUIDragTargetSlot* slot, bool bListen);
    void onMouseUp();
    // Begins the drag once the press has lasted long enough, or the finger has moved far enough.
    void checkMouseMoveInterval();

    void startDragging();
    // Lets the item appear under the pointer, and take the size of a dragged one.
    void lift(const Ref<GUIDragItem>& item) const;
    void onDrag(const DragEvent& event);
    void stopDragging();
    void dropItem(GUIDragTargetSlot* slotFound);
    GUIDragTargetSlot* slotUnderPointer() const;
    // Marks the slot that would take the item if it were dropped now; nullptr for none.
    void markSlot(GUIDragTargetSlot* slot);

    Ref<GUIDragItem> takeItem(GUIDragTargetSlot* slot);
    void sendItem(const Ref<GUIDragItem>& item, GUIDragTargetSlot* slot);
    void moveItem(const Ref<GUIDragItem>& item, GUIDragTargetSlot* slot);
    void fadeOut(const Ref<GUIDragItem>& item);
    // Lets the item be seen on its way to the slot. arrive() puts it in.
    void flyTo(const GUIDragTargetSlot* slot, const Ref<GUIDragItem>& item, const std::function<void()>& arrive);

    std::vector<Weak<GUIDragTargetSlot>> _vectorSlots;
    Weak<GUIDragTargetSlot> _slotCurrent;
    Weak<GUIDragTargetSlot> _slotPressed;
    // The slot that markSlot() has marked.
    Weak<GUIDragTargetSlot> _slotOver;
    Ref<GUIDragItem> _dragItemCurrent;
    // An item that is out of its slot.
    struct Flight {
        Weak<GUIDragItem> item;
        // Puts the item into its slot; empty until the item has somewhere to go.
        std::function<void()> arrive = {};
    };
    static bool hasEnded(const Flight& flight);
    std::vector<Flight> _flights;
    DefaultSlot _funcGetDefaultSlot;
    Ref<StyleGUIDragManager> _styleGUIDragManager = make<StyleGUIDragManager>();

    // Where and when the slot was pressed.
    QPointF _pointClick;
    double _nLastClickTime = 0;

    bool _bUseHighlighting;
    bool _bDraggingEnabled = false;
    bool _bSlotsLocked = false;
    bool _bIsDragging = false;
    bool _bShowAnimation = true;
};
