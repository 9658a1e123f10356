#pragma once

#include "core/events/ElementEvent.h"

// What the pointer does to an element, as the element understands it: a disabled button reports no click.
class ElementMouseEvent : public ElementEvent {
public:
    static constexpr Literal RELEASE_EVENT = u"releaseEvent";
    static constexpr Literal PRESS_EVENT = u"pressEvent";
    static constexpr Literal ROLL_OUT_EVENT = u"rollOutEvent";
    static constexpr Literal ROLL_OVER_EVENT = u"rollOverEvent";
    static constexpr Literal CLICK_EVENT = u"clickEvent";
    static constexpr Literal DOUBLE_CLICK_EVENT = u"doubleClickEvent";
    // Sent by a scroll pane on the screen's bus, if its style asks for it: MOUSE_MOVE_EVENT while a finger moves the
    // content, MOUSE_UP_EVENT when it is lifted. Nobody sends MOUSE_DOWN_EVENT.
    static constexpr Literal MOUSE_UP_EVENT = u"mouseUpEvent";
    static constexpr Literal MOUSE_DOWN_EVENT = u"mouseDownEvent";
    static constexpr Literal MOUSE_MOVE_EVENT = u"mouseMoveEvent";

    using ElementEvent::ElementEvent;

    std::unique_ptr<Event> clone() const override { return std::make_unique<ElementMouseEvent>(*this); }
};
