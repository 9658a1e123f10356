#pragma once

#include "runtime/base/Object.h"

class DebugController;
class QString;
class Sprite;

// Display nodes that wait for their next owner, for making them is slow on the phone: many at the first request, then a few
// more whenever none is left.
template <class T>
class NodePool {
public:
    // How many wait.
    static quint32 nIndex();

    // Switched on it records afresh who takes nodes and who gives them back.
    static bool bDebugging();
    static void bDebugging(bool bDebugging);
    // None before debugging was first switched on.
    static DebugController* poolDebugger();

protected:
    static Ref<T> take(Sprite* parent);
    static void giveBack(T* node);

private:
    struct State;
    static State& state();
};
