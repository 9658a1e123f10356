#pragma once

#include "runtime/base/Literal.h"

// On the HUD's bus.
struct PlayerSaleMessage {
    // A player of the squad was sold, and stands in no line-up any more. {player_id}
    static constexpr Literal PLAYER_SALE_DONE = u"playerSaleDone";
};
