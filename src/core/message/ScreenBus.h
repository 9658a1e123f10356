#pragma once

#include "core/message/ComponentMessenger.h"

// The message bus of the screen in which a part was built. When the part speaks or goes, another screen may be the
// current one, or this one may be gone.
class ScreenBus {
public:
    ScreenBus();

    void addEventListener(const QString& type, const Listener& listener, int priority = 0) const;
    void removeEventListener(const QString& type, const Listener& listener) const;
    void dispatchMessage(const ComponentMessageEvent& message) const;
    // Tells the whole screen of an event.
    void dispatchEvent(const Event& event) const;

    // Sets the function that returns the current screen's bus, or nullptr where there is none.
    static void source(ComponentMessenger* (*current)());

private:
    Weak<ComponentMessenger> _messenger;
};
