#pragma once

#include "runtime/base/Event.h"
#include "runtime/value/Value.h"

// Settings sends this when one of the player's settings has a new value.
class SettingsEvent : public Event {
public:
    static constexpr Literal CHANGE_EVENT = u"changeEvent";

    SettingsEvent(const QString& type, const QString& sSettingsKey, const Value& oValue, bool bubbles = false,
                  bool cancelable = false)
        : Event(type, bubbles, cancelable),
          _sSettingsKey(sSettingsKey),
          _oValue(oValue)
    {}

    const QString& sSettingsKey() const { return _sSettingsKey; }
    const Value& oValue() const { return _oValue; }

private:
    QString _sSettingsKey;
    Value _oValue;
};
