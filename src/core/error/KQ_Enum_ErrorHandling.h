#pragma once

#include "runtime/base/Literal.h"

// Messages on the bus of the current screen, about the popup that tells the player of a server exception.
struct KQ_Enum_ErrorHandling {
    // The popup has opened. Data: the exception's record.
    static constexpr Literal ERROR_POPUP_OPENING = u"ERROR_POPUP_OPENING";
    // The player has closed the popup.
    static constexpr Literal ERROR_POPUP_CLOSED = u"ERROR_POPUP_CLOSED";
};
