#pragma once

#include "core/pools/KQSprite.h"
#include "core/pools/NodePool.h"

// Lends containers to draw into and to put children in. They come cleared and on top of the parent's children; the
// pointer passes through them, not through what they hold.
class SpritePool : public NodePool<KQSprite> {
public:
    static Ref<KQSprite> getSprite(Sprite* parent);

    // Gives a sprite the state again in which it came from the pool. Its children stay, and so does a turn in depth.
    static void resetSprite(KQSprite* sprite);
};

// Empties the sprite, takes it from its parent and forgets it, for an owner who lives on without it.
void giveBack(Ref<KQSprite>& sprite);
