#pragma once

#include "runtime/base/Literal.h"

// Messages to the observer of the start-up.
struct PreloaderMessage {
    // The id of the step that is done.
    static constexpr Literal STEP_PASSED = u"step_passed";
};
