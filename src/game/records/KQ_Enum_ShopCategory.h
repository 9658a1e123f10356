#pragma once

#include "runtime/base/Literal.h"

// The tabs of the shop, in their order.
struct KQ_Enum_ShopCategory {
    static constexpr Literal OFFERS = u"offers";
    static constexpr Literal STARS = u"stars";
    static constexpr Literal PREMIUM = u"premium";
    static constexpr Literal BOOSTER = u"booster";
    static constexpr Literal UPGRADES = u"upgrades";
};
