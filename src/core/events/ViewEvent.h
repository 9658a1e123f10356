#pragma once

#include "runtime/base/Event.h"

// The player moves between views and screens, which are named by their identifiers.
class ViewEvent : public Event {
public:
    static constexpr Literal VIEW_ENTER = u"viewEnter";
    static constexpr Literal VIEW_LEAVE = u"viewLeave";
    static constexpr Literal SCREEN_ENTER = u"screenEnter";
    static constexpr Literal SCREEN_LEAVE = u"screenLeave";
    // The player goes back to this screen.
    static constexpr Literal HISTORY_CLICKED = u"historyClicked";

    ViewEvent(const QString& type, const QString& sIdentifier, bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable),
          _sIdentifier(sIdentifier)
    {}

    const QString& sIdentifier() const { return _sIdentifier; }

private:
    QString _sIdentifier;
};
