#pragma once

#include "runtime/base/Literal.h"

// What a screen tells its parts over its own bus.
struct ScreenMessage {
    // It was shown.
    static constexpr Literal ON_SCREEN_ENTER = u"onScreenEnter";
    // The list of arguments that it was shown with.
    static constexpr Literal ON_SCREEN_ENTER_WITH_PARAMS = u"onScreenEnterWithParams";
    // It was hidden.
    static constexpr Literal ON_SCREEN_LEAVE = u"onScreenLeave";
};
