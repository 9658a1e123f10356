#pragma once

#include "core/ui/dragging/DragItemPolicy.h"

#include <QtGlobal>

// The rule for the jersey's slot in a row of the squad's list: it takes back only the jersey of the row's footballer.
class DragItemPolicyJersey : public DragItemPolicy {
public:
    explicit DragItemPolicyJersey(qint64 nPlayerId) : nPlayerId(nPlayerId) {}

    bool checkPolicy(const GUIDragItem* item) const override;

    // The row's footballer. The row changes it when it gets another one.
    qint64 nPlayerId;
};
