#pragma once

#include "runtime/base/Literal.h"

// Messages on the game controller's bus: a server exception's popup has opened (with the exception record) or was
// answered. By them a screen that waits for the gateway ends its waiting state.
struct KQ_Enum_ErrorHandling {
    static constexpr Literal ERROR_POPUP_OPENING = u"ERROR_POPUP_OPENING";
    static constexpr Literal ERROR_POPUP_CLOSED = u"ERROR_POPUP_CLOSED";
};
