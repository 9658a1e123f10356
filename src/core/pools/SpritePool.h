#pragma once

#include "core/pools/KQSprite.h"
#include "core/pools/NodePool.h"

// Containers to draw into and to put children in. They come cleared and on top of the parent's children; the pointer
// passes through them, not through what they hold.
class SpritePool : public NodePool<KQSprite> {
public:
    static Ref<KQSprite> getSprite(Sprite* parent);

    // As it came from the pool, except for its children and its depth.
    static void resetSprite(KQSprite* sprite);
};

// For an owner who lives on without the sprite: empties it, takes it from its parent and forgets it.
void giveBack(Ref<KQSprite>& sprite);
