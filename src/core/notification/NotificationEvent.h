#pragma once

#include "runtime/base/Event.h"

// News from the server, dispatched by the notification feed.
class NotificationEvent : public Event {
public:
    // All news of one answer have been told, even if there were none.
    static constexpr Literal TICK = u"tick";
    // News were lost, and the server tells none twice. The stores have been read anew by now. Screens must read anew
    // what else they show, if news could have changed it.
    static constexpr Literal MISSED = u"missed";

    using Event::Event;

    std::unique_ptr<Event> clone() const override { return std::make_unique<NotificationEvent>(*this); }
};
