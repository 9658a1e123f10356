#include "core/ui/dragging/GUIDragManagerClick.h"

#include "core/events/DragManagerEvent.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragTargetSlot.h"
#include "runtime/input/Pointer.h"

void GUIDragManagerClick::onSlotPressed(const ElementMouseEvent& event)
{
    if (_bClickSwitchEnabled)
        detectDrag(as<GUIDragTargetSlot>(event.element()));
}

// Selects by the click and not by the press, since a press may also begin to scroll the list around the slot.
void GUIDragManagerClick::onSlotClicked(const ElementMouseEvent& event)
{
    if (_bClickSwitchEnabled)
        selectSlot(as<GUIDragTargetSlot>(event.element()));
    GUIDragManager::onSlotClicked(event);
}

void GUIDragManagerClick::selectSlot(GUIDragTargetSlot* slotClicked)
{
    if (!_bClickSwitchEnabled)
        return;
    const Ref<GUIDragTargetSlot> slotSelected = slotCurrent();
    const bool bIsSecondTap = slotSelected == slotClicked;
    bool bHasSwitched = false;
    if (slotSelected && !bIsSecondTap) {
        // The tapped slot looks selected already. The one that was selected before must be told.
        slotSelected->setSlotSelectionState(false);
        bHasSwitched = canSwitch(slotSelected, slotClicked);
        if (bHasSwitched)
            switchItemsBetweenSlots(slotSelected, slotClicked);
    }
    // The tap ends the selection, or begins a new one.
    GUIDragTargetSlot* const slot = bIsSecondTap || bHasSwitched ? nullptr : slotClicked;
    slotCurrent(slot);
    highlightTargetSlots(slot ? slot->item().get() : nullptr);
    dispatchEvent(DragManagerEvent(DragManagerEvent::SLOT_SELECTED, slot));
}

// Whether the items of two slots can change places. If the selected slot is empty, it takes the item of the other one.
// The tap that has closed a bubble moves nothing.
bool GUIDragManagerClick::canSwitch(const GUIDragTargetSlot* slotSelected, const GUIDragTargetSlot* slotClicked) const
{
    const bool bGives = slotSelected->itemData();
    const GUIDragTargetSlot* const giver = bGives ? slotSelected : slotClicked;
    const GUIDragTargetSlot* const taker = bGives ? slotClicked : slotSelected;
    return !Pointer::getInstance()->hasClosedBubble() && giver->itemData() && taker->checkPolicy(giver->item()) &&
           (!_clickSwitchRuleFunction || _clickSwitchRuleFunction(slotSelected, slotClicked));
}

void GUIDragManagerClick::unselectSlot(const GUIDragTargetSlot* onlyIf)
{
    GUIDragTargetSlot* const slot = slotCurrent();
    // To select the selected slot once more ends the selection.
    if (slot && (!onlyIf || onlyIf == slot))
        selectSlot(slot);
}

void GUIDragManagerClick::resetSelection()
{
    const Ref<GUIDragTargetSlot> slot = slotCurrent();
    if (!slot)
        return;
    slot->setSlotSelectionState(false);
    dispatchEvent(ElementEvent(ElementEvent::RESET_EVENT, slot));
}
