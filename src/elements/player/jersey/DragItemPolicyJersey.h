#pragma once

#include "core/ui/dragging/DragItemPolicy.h"

#include <QtGlobal>

// The rule for a footballer's slot in the list of all: it takes only his own jersey back.
class DragItemPolicyJersey : public DragItemPolicy {
public:
    explicit DragItemPolicyJersey(qint64 nPlayerId) : nPlayerId(nPlayerId) {}

    bool checkPolicy(const GUIDragItem* item) const override;

    qint64 nPlayerId;
};
