#pragma once

#include "runtime/base/Event.h"

// The ViewManager tells that the player moves between views and screens. sIdentifier() names the view or the screen.
class ViewEvent : public Event {
public:
    static constexpr Literal VIEW_ENTER = u"viewEnter";
    static constexpr Literal VIEW_LEAVE = u"viewLeave";
    static constexpr Literal SCREEN_ENTER = u"screenEnter";
    static constexpr Literal SCREEN_LEAVE = u"screenLeave";
    // The player has gone back to this screen by the arrow. No VIEW_ENTER and SCREEN_ENTER come before that if the view
    // was kept: it is only shown again.
    static constexpr Literal HISTORY_CLICKED = u"historyClicked";

    ViewEvent(const QString& type, const QString& sIdentifier, bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable),
          _sIdentifier(sIdentifier)
    {}

    const QString& sIdentifier() const { return _sIdentifier; }

private:
    QString _sIdentifier;
};
