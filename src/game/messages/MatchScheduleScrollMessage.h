#pragma once

#include "runtime/base/Literal.h"

// Messages on the current screen's bus.
struct MatchScheduleScrollMessage {
    // The wheel turned over a match schedule, so that open bubbles of its cells close. Data: true
    static constexpr Literal MOUSE_WHEEL_USED = u"mouseWheelUsed";
};
