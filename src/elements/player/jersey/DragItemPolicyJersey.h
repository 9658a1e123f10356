#pragma once

#include "core/ui/dragging/DragItemPolicy.h"

#include <QtGlobal>

// A place in a list takes back only its own player.
class DragItemPolicyJersey : public DragItemPolicy {
public:
    explicit DragItemPolicyJersey(qint64 nPlayerId) : nPlayerId(nPlayerId) {}

    bool checkPolicy(const GUIDragItem* item) const override;

    qint64 nPlayerId;
};
