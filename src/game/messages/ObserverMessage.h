#pragma once

#include "runtime/base/Event.h"

class MatchObserver;

// MatchObserverHandler tells by it which match is the global one, which concerns the player most: his own one that is
// about to begin or runs.
class ObserverMessage : public Event {
public:
    static constexpr Literal GLOBAL_STARTED = u"global_Match_observing";
    // The global match has ended. The observer may be nullptr when all matches are dropped at once.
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
