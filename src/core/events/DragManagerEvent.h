#pragma once

#include "runtime/base/Event.h"

class GUIDragTargetSlot;

// What happens between a dragged item and the slots that could take it.
class DragManagerEvent : public Event {
public:
    static constexpr Literal ABORT_DRAG_DETECTION = u"abortDragDetection";
    static constexpr Literal START_DRAG_DETECTION = u"startDragDetection";
    static constexpr Literal SLOT_FOUND = u"slotFound";
    static constexpr Literal SLOT_LOST = u"slotLost";
    static constexpr Literal SLOT_SELECTED = u"slotSelected";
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
