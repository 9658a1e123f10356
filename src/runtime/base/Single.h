#pragma once

#include "runtime/base/Object.h"

// Objects of which the client has exactly one. They are made when first asked for and end together, in reverse order, so
// that tests can begin a fresh run inside one process.
//
//     GameTimer* GameTimer::getInstance() { return single<GameTimer>(); }
namespace detail {
void keepSingle(Ref<Object>* slot);
}

template <class T>
T* single()
{
    static Ref<Object> slot;
    if (!slot) {
        // In its place before constructed() runs, which may already ask for it.
        slot = Maker::construct<T>();
        detail::keepSingle(&slot);
        Maker::finish(static_cast<T*>(slot.get()));
    }
    return static_cast<T*>(slot.get());
}

// Lets go of all of them.
void endSingles();
