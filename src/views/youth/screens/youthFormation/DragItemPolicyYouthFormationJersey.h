#pragma once

#include "core/ui/dragging/DragItemPolicy.h"

#include <QString>

// Lets a place take only youth players of its position.
class DragItemPolicyYouthFormationJersey : public DragItemPolicy {
public:
    explicit DragItemPolicyYouthFormationJersey(const QString& sPos) : sPos(sPos) {}

    bool checkPolicy(const GUIDragItem* item) const override;

    // The position of the place.
    const QString sPos;
};
