#pragma once

#include "core/ui/dragging/DragItemPolicy.h"

#include <QString>

// The rule that a youth player stays in his own position, which he is there to learn.
class DragItemPolicyYouthFormationJersey : public DragItemPolicy {
public:
    explicit DragItemPolicyYouthFormationJersey(const QString& sPos) : sPos(sPos) {}

    bool checkPolicy(const GUIDragItem* item) const override;

    const QString sPos;
};
