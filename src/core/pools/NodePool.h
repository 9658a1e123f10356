#pragma once

#include "runtime/base/Object.h"

class DebugController;
class QString;
class Sprite;

// Keeps display nodes that wait for their next owner, for making them is slow on the phone. It makes many at the first
// request, then a few more whenever none is left. A node comes back by itself when nobody holds it any more, its parent
// included. There are two pools, SpritePool and ShapePool, and NodePool.cpp has the code of both.
template <class T>
class NodePool {
public:
    // Returns how many nodes wait.
    static quint32 nIndex();

    // Whether the pool lists who takes nodes and does not give them back. Switching that on begins a new list.
    static bool bDebugging();
    static void bDebugging(bool bDebugging);
    // Returns the list; nullptr before it was first switched on.
    static DebugController* poolDebugger();

    // Takes back a node whose last reference has gone. Returns false once the client has ended, and the node ends as
    // well.
    static bool takeBack(T* node);

protected:
    static Ref<T> take(Sprite* parent);

private:
    struct State;
    static State& state();
};
