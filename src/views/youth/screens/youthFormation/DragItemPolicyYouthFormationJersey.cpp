#include "views/youth/screens/youthFormation/DragItemPolicyYouthFormationJersey.h"

#include "core/ui/dragging/GUIDragItem.h"
#include "game/records/DataYouth.h"

bool DragItemPolicyYouthFormationJersey::checkPolicy(const GUIDragItem* item) const
{
    const auto* player = item ? as<const Data_youthplayer>(item->data().get()) : nullptr;
    return player && player->position == sPos;
}
