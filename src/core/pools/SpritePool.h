#pragma once

#include "core/pools/NodePool.h"
#include "core/ui/elements/KQSprite.h"

// Containers to draw into and to put children in. They come cleared and on top of the parent's children; the pointer passes
// through them, not through what they hold.
class SpritePool : public NodePool<KQSprite> {
public:
    static Ref<KQSprite> getSprite(Sprite* parent);
    // Leaves the children in it: most owners want giveBack() instead.
    static void disposeSprite(KQSprite* sprite);

    // As it came from the pool, except for its children and its depth.
    static void resetSprite(KQSprite* sprite);
};

// Takes out the children and returns the sprite to its pool; the holder forgets it. Only its owner does so, and may do it twice.
void giveBack(Ref<KQSprite>& sprite);
