#pragma once

#include "runtime/base/Literal.h"

// On the shop's bus.
struct ShopMessage {
    // The balance of stars blinks: there are too few.
    static constexpr Literal WIDGET_BLINKING = u"widget_blinking";
    // A purchase begins and ends; in between nothing else can be chosen.
    static constexpr Literal BLOCK_MOUSE = u"block_mouse";
    static constexpr Literal RELEASE_BLOCK = u"release_block";
    static constexpr Literal SWITCH_TO_TASK = u"switch_to_task";
    static constexpr Literal RESET_TASKS = u"reset_tasks";
    static constexpr Literal FULFILL_TASKS = u"fulfill_tasks";
    // The Data_upgrade_offer that has changed.
    static constexpr Literal BUILDING_UPGRADE_UPDATED = u"building_upgrade_updated";
};
