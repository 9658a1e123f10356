#pragma once

#include "runtime/base/Literal.h"

// On the bus of the screen beside which a card mask is open.
struct ComponentMessages_YouthScoutingCardMask {
    // A card has scouted this youth player: today's scoutings are one less. Data_youthplayer
    static constexpr Literal SCOUT_PLAYER_BY_CARD = u"YOUTH_SCOUTING_CARD_MASK_SCOUT_PLAYER_BY_CARD";
};
