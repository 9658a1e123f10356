#pragma once

#include "core/ui/dragging/DragItemPolicy.h"

#include <QString>

// The youth learn their own positions: nobody plays in another one.
class DragItemPolicyYouthFormationJersey : public DragItemPolicy {
public:
    explicit DragItemPolicyYouthFormationJersey(const QString& sPos) : sPos(sPos) {}

    bool checkPolicy(const GUIDragItem* item) const override;

    const QString sPos;
};
