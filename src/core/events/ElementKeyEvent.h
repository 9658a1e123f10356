#pragma once

#include "runtime/base/Event.h"

class GUIElement;

// The return key went down in an input field.
class ElementKeyEvent : public Event {
public:
    static constexpr Literal ON_ENTER = u"onEnter";

    ElementKeyEvent(const QString& type, GUIElement* element, bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable),
          _element(element)
    {}

    const Ref<GUIElement>& element() const { return _element; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<ElementKeyEvent>(*this); }

private:
    Ref<GUIElement> _element;
};
