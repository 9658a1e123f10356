#pragma once

#include "core/message/ComponentMessenger.h"

// The message bus of the screen in which a part was built. When the part speaks or goes, another screen may be the current one,
// or this one may be gone.
class ScreenBus {
public:
    ScreenBus();

    void addEventListener(const QString& type, const Listener& listener, int priority = 0) const;
    void removeEventListener(const QString& type, const Listener& listener) const;
    void dispatchMessage(const ComponentMessageEvent& message) const;
    // What an element tells the whole screen.
    void dispatchEvent(const Event& event) const;

    // Who knows the current screen answers its bus, or none.
    static void source(ComponentMessenger* (*current)());

private:
    Weak<ComponentMessenger> _messenger;
};
