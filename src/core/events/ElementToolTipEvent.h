#pragma once

#include "core/events/ElementEvent.h"

// An element wants its tooltip shown or hidden.
class ElementToolTipEvent : public ElementEvent {
public:
    static constexpr Literal TOOLTIP_SHOW_EVENT = u"tooltip_show_event";
    static constexpr Literal TOOLTIP_HIDE_EVENT = u"tooltip_hide_event";

    using ElementEvent::ElementEvent;

    std::unique_ptr<Event> clone() const override { return std::make_unique<ElementToolTipEvent>(*this); }
};
