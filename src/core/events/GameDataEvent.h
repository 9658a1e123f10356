#pragma once

#include "runtime/base/Event.h"

class Data;

// Tells something about a record. The DATA_EVENT of a list says that the record's row was selected.
class GameDataEvent : public Event {
public:
    static constexpr Literal DATA_EVENT = u"gameDataEvent";

    GameDataEvent(const QString& type, Data* data, bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable),
          _data(data)
    {}

    const Ref<Data>& data() const { return _data; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<GameDataEvent>(*this); }

private:
    Ref<Data> _data;
};
