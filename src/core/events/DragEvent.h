#pragma once

#include "runtime/base/Event.h"

// Something is being dragged: an item, a scroll bar, the content of a pane.
class DragEvent : public Event {
public:
    static constexpr Literal DRAG_EVENT = u"dragEvent";
    static constexpr Literal STOP_DRAG_EVENT = u"stopDragEvent";
    static constexpr Literal START_DRAG_EVENT = u"startDragEvent";

    using Event::Event;

    std::unique_ptr<Event> clone() const override { return std::make_unique<DragEvent>(*this); }
};
