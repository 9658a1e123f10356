#pragma once

#include "runtime/base/Event.h"

class MatchObserver;

// Tells which match is the global one: the player's own match that runs or comes next. Its MatchObserver follows it for
// all who show it. MatchObserverHandler sends the message.
class ObserverMessage : public Event {
public:
    // The match is the global one from now on.
    static constexpr Literal GLOBAL_STARTED = u"global_Match_observing";
    // The match is not the global one any more. When all matches are dropped and none was global, the observer is
    // nullptr.
    static constexpr Literal GLOBAL_ENDED = u"global_Match_ended";

    explicit ObserverMessage(const QString& type, MatchObserver* oMatchObserver = nullptr)
        : Event(type),
          _oMatchObserver(oMatchObserver)
    {}

    const Ref<MatchObserver>& oMatchObserver() const { return _oMatchObserver; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<ObserverMessage>(*this); }

private:
    Ref<MatchObserver> _oMatchObserver;
};
