#pragma once

#include "runtime/base/Event.h"
#include "runtime/value/Value.h"

// A message on a bus: its name is the event's type, the data is whatever its hearers expect under that name.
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
