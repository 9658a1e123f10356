#pragma once

#include "core/pools/KQSprite.h"
#include "core/pools/NodePool.h"

// Lends sprites, to draw into and to put children in. A sprite comes cleared, and lies on top of the parent's other
// children. It takes no taps itself; what is put into it does. It comes back by itself when nobody holds it any more.
class SpritePool : public NodePool<KQSprite> {
public:
    static Ref<KQSprite> getSprite(Sprite* parent);

    // Makes a returned sprite ready for its next owner. The pool has removed its children before.
    static void resetSprite(KQSprite* sprite);
};

// Empties the sprite, takes it from its parent and forgets it, for an owner who lives on without it.
void giveBack(Ref<KQSprite>& sprite);
