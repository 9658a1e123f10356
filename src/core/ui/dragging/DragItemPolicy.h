#pragma once

#include "runtime/base/Object.h"

class GUIDragItem;

// Tells what a slot accepts, beyond its own rules: the jersey of one footballer, the cards of one kind.
class DragItemPolicy : public Object {
public:
    virtual bool checkPolicy(const GUIDragItem* item) const = 0;
};
