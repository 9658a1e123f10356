#pragma once

#include "core/pools/NodePool.h"
#include "runtime/display/Shape.h"

// Surfaces to draw on that hold no children and take no pointer.
class ShapePool : public NodePool<Shape> {
public:
    static Ref<Shape> getShape(Sprite* parent);
    static void disposeShape(Shape* shape);
};

// Returns the shape to its pool; the holder forgets it.
void giveBack(Ref<Shape>& shape);
