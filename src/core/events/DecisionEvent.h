#pragma once

#include "core/events/ElementEvent.h"

// The player answered a question with yes or no.
class DecisionEvent : public ElementEvent {
public:
    static constexpr Literal EVENT = u"decisionEvent";

    DecisionEvent(const QString& type, GUIElement* element, bool bYes, bool bubbles = false, bool cancelable = false)
        : ElementEvent(type, element, bubbles, cancelable),
          _bYes(bYes)
    {}

    bool bYes() const { return _bYes; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<DecisionEvent>(*this); }

private:
    bool _bYes;
};
