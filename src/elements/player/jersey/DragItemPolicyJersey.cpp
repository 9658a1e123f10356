/*
 * Accepts an item only if it is a jersey whose footballer's v_id equals nPlayerId; other items and
 * empty jerseys are refused.
 */
#include "elements/player/jersey/DragItemPolicyJersey.h"

#include "elements/player/jersey/GUIDragItemJersey.h"
#include "game/records/DataPlayer.h"

bool DragItemPolicyJersey::checkPolicy(const GUIDragItem* item) const
{
    const auto* jersey = as<const GUIDragItemJersey>(item);
    const auto* player = jersey ? as<const Data_v_player_master>(jersey->data().get()) : nullptr;
    return player && player->v_id == nPlayerId;
}
