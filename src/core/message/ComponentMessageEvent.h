#pragma once

#include "runtime/base/Event.h"
#include "runtime/value/Value.h"

// A message that the parts of a screen, or of the HUD, send each other over their ComponentMessenger. Its name is the
// event's type; the data is whatever its hearers expect under that name.
class ComponentMessageEvent : public Event {
public:
    ComponentMessageEvent(const QString& type, const Value& data = {}, bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable),
          _data(data)
    {}

    const Value& data() const { return _data; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<ComponentMessageEvent>(*this); }

private:
    Value _data;
};
