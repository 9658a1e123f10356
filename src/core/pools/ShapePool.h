#pragma once

#include "core/pools/NodePool.h"
#include "runtime/display/Shape.h"

// Lends surfaces to draw on, which hold no children and hear no taps.
class ShapePool : public NodePool<Shape> {
public:
    // Returns an empty shape, which is the last child of the parent now and so lies above the others.
    static Ref<Shape> getShape(Sprite* parent);
};

// Takes the shape from its parent and forgets it, for an owner who lives on without it.
void giveBack(Ref<Shape>& shape);
