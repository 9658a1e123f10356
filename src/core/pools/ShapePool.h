#pragma once

#include "core/pools/NodePool.h"
#include "runtime/display/Shape.h"

// Surfaces to draw on that hold no children and take no pointer.
class ShapePool : public NodePool<Shape> {
public:
    static Ref<Shape> getShape(Sprite* parent);
};

// For an owner who lives on without the shape: takes it from its parent and forgets it.
void giveBack(Ref<Shape>& shape);
