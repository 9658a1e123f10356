#pragma once

#include "core/ui/dragging/DragItemPolicy.h"

#include <QtGlobal>

// Lets a place in a list take back only its own footballer.
class DragItemPolicyJersey : public DragItemPolicy {
public:
    explicit DragItemPolicyJersey(qint64 nPlayerId) : nPlayerId(nPlayerId) {}

    bool checkPolicy(const GUIDragItem* item) const override;

    qint64 nPlayerId;
};
