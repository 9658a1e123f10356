#pragma once

#include "runtime/base/Literal.h"

// Messages about the start-up, by which the loading bar moves on.
struct PreloaderMessage {
    // A step of the start-up is done; the message carries its id.
    static constexpr Literal STEP_PASSED = u"step_passed";
};
