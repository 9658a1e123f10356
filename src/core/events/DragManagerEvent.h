#pragma once

#include "runtime/base/Event.h"

class GUIDragTargetSlot;

// What happens between a dragged item and the slots that could take it.
class DragManagerEvent : public Event {
public:
    // An item was pressed, which may become a drag.
    static constexpr Literal START_DRAG_DETECTION = u"startDragDetection";
    // The press has ended as a mere tap.
    static constexpr Literal ABORT_DRAG_DETECTION = u"abortDragDetection";
    // The item was dragged to a slot that would take it, or away from there.
    static constexpr Literal SLOT_FOUND = u"slotFound";
    static constexpr Literal SLOT_LOST = u"slotLost";
    // The slot is selected now; nullptr if none is any more.
    static constexpr Literal SLOT_SELECTED = u"slotSelected";
    // An item has arrived in the slot.
    static constexpr Literal SLOT_FILLED = u"slotFilled";

    DragManagerEvent(const QString& type, GUIDragTargetSlot* slot, bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable),
          _slot(slot)
    {}

    const Ref<GUIDragTargetSlot>& slot() const { return _slot; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<DragManagerEvent>(*this); }

private:
    Ref<GUIDragTargetSlot> _slot;
};
