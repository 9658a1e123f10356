#pragma once

#include "runtime/base/Literal.h"

// Messages about a squad list. The list itself sends the first two, all others go over the current screen's bus.
struct PlayerListMessage {
    // The player wants the list small again, beside the details of a footballer. Data: the list
    static constexpr Literal CONTRACT = u"contract";
    // The player wants the list as wide as the screen. Data: the list
    static constexpr Literal EXPAND = u"expand";
    // The rows or their order have changed. Data: the footballers in the order shown
    static constexpr Literal UPDATED = u"updated";
    // Follows UPDATED when footballers were added or changed, and not only their order. Data: the same
    static constexpr Literal UPDATED_COMPLETE = u"updated_complete";
    // The footballer whose row is selected. Data: he, or null
    static constexpr Literal SELECTED = u"selected";
    // Asks the squad list that is open, if there is one, for UPDATED and SELECTED.
    static constexpr Literal ORDER_WANTED = u"order_wanted";
};
