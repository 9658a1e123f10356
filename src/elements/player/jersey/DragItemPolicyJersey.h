#pragma once

#include "core/ui/dragging/DragItemPolicy.h"

#include <QtGlobal>

// The rule for a slot in the list of footballers: it takes only its own one back.
class DragItemPolicyJersey : public DragItemPolicy {
public:
    explicit DragItemPolicyJersey(qint64 nPlayerId) : nPlayerId(nPlayerId) {}

    bool checkPolicy(const GUIDragItem* item) const override;

    qint64 nPlayerId;
};
