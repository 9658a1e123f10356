#pragma once

#include "runtime/base/Literal.h"

// Messages about a squad list. The list itself sends the first two, all others go over the current screen's bus.
struct PlayerListMessage {
    // The list folds up, or asks to be unfolded. Data: the list
    static constexpr Literal CONTRACT = u"contract";
    static constexpr Literal EXPAND = u"expand";
    // The footballers in the order shown, after each change of rows or order.
    static constexpr Literal UPDATED = u"updated";
    // The same data as UPDATED, only after footballers were added or changed.
    static constexpr Literal UPDATED_COMPLETE = u"updated_complete";
    // Asks the squad list that is open, if there is one, for UPDATED.
    static constexpr Literal ORDER_WANTED = u"order_wanted";
};
