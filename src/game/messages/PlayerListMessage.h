#pragma once

#include "runtime/base/Literal.h"

// The first two are sent by a squad list about itself, the others on the current screen's bus.
struct PlayerListMessage {
    // The list folds up, or asks to be unfolded. The list
    static constexpr Literal CONTRACT = u"contract";
    static constexpr Literal EXPAND = u"expand";
    // The players in the order shown, after each change of rows or order.
    static constexpr Literal UPDATED = u"updated";
    // The same, only after players were added or changed.
    static constexpr Literal UPDATED_COMPLETE = u"updated_complete";
    // Asks the squad list that is open, if there is one, for UPDATED.
    static constexpr Literal ORDER_WANTED = u"order_wanted";
};
