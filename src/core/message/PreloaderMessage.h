#pragma once

#include "runtime/base/Literal.h"

// Messages to the observer of the start-up.
struct PreloaderMessage {
    // A step of the start-up is done; the message carries its id.
    static constexpr Literal STEP_PASSED = u"step_passed";
};
