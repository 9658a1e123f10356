#pragma once

#include "core/events/ElementEvent.h"

// A scroll bar or a pane was moved: 0 is the start, 1 the end. Lists in two sections are an exception: their
// SCROLL_X_EVENT tells by how many points the columns have moved, 0 or below.
class ScrollEvent : public ElementEvent {
public:
    // Sent by scroll bars, and by panes that scroll in one direction only.
    static constexpr Literal EVENT = u"scrollEvent";
    // Sent by panes that scroll in both directions.
    static constexpr Literal SCROLL_X_EVENT = u"scrollXEvent";
    static constexpr Literal SCROLL_Y_EVENT = u"scrollYEvent";

    ScrollEvent(const QString& type, GUIElement* element, double nScrollPosition, bool bubbles = false,
                bool cancelable = false)
        : ElementEvent(type, element, bubbles, cancelable),
          _nScrollPosition(nScrollPosition)
    {}

    double nScrollPosition() const { return _nScrollPosition; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<ScrollEvent>(*this); }

private:
    double _nScrollPosition;
};
