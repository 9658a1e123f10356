#pragma once

#include "runtime/base/Event.h"

// Adds and removes listeners for taps on a sprite. Adding one also lets the sprite take taps and show the hand.
// Removing one ends that, even if there are other listeners.
struct MouseHandling {
    static void addEventListener(EventDispatcher* target, const QString& sEventType, const Listener& func);
    static void removeEventListener(EventDispatcher* target, const QString& sEventType, const Listener& func);
};
