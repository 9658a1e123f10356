#pragma once

#include "runtime/base/Event.h"

// News from the server, dispatched by the notification feed.
class NotificationEvent : public Event {
public:
    // Ends the news of one answer, also when there were none.
    static constexpr Literal TICK = u"tick";
    // Others were lost, and the server tells none twice. The stores have been read anew; who shows what else news tell
    // of asks again.
    static constexpr Literal MISSED = u"missed";

    using Event::Event;

    std::unique_ptr<Event> clone() const override { return std::make_unique<NotificationEvent>(*this); }
};
