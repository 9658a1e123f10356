#pragma once

#include "runtime/base/Literal.h"

// What a screen tells its parts over its own bus.
struct ScreenMessage {
    // The screen was shown.
    static constexpr Literal ON_SCREEN_ENTER = u"onScreenEnter";
    // The screen was shown with arguments, whose list the message carries.
    static constexpr Literal ON_SCREEN_ENTER_WITH_PARAMS = u"onScreenEnterWithParams";
    // The messages that tell of an arrival, for listeners who don't need the arguments.
    static constexpr Literal ARRIVAL[] = {ON_SCREEN_ENTER, ON_SCREEN_ENTER_WITH_PARAMS};
    // The screen was hidden.
    static constexpr Literal ON_SCREEN_LEAVE = u"onScreenLeave";
};
