#pragma once

#include "runtime/base/Event.h"

// Adds and removes listeners for taps on a sprite. It takes the pointer, and shows the hand, from the first listener
// added here until any of them is removed.
struct MouseHandling {
    static void addEventListener(EventDispatcher* target, const QString& sEventType, const Listener& func);
    static void removeEventListener(EventDispatcher* target, const QString& sEventType, const Listener& func);
};
