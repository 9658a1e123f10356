#pragma once

#include "runtime/base/Event.h"

// Tells that the gateway has refused to change a slot of the training week, and why. Whoever tells the player calls
// preventDefault(). Otherwise a popup does.
class TrainingRefusalEvent : public Event {
public:
    static constexpr Literal TYPE = u"trainingRefused";

    // Sessions, and the slots in them, count from 1.
    TrainingRefusalEvent(const QString& sWeekday, int nSession, int nSlot, const QString& sReason)
        : Event(TYPE, !Bubbles, Cancelable),
          sWeekday(sWeekday),
          nSession(nSession),
          nSlot(nSlot),
          sReason(sReason)
    {}

    const QString sWeekday;
    const int nSession;
    const int nSlot;
    const QString sReason;
};
