#pragma once

#include "core/message/ComponentMessenger.h"

// The message bus of the screen in which a part is built. The part keeps it as a member, since another screen may be
// the current one when it speaks later. Once its own screen is gone, nothing happens.
class ScreenBus {
public:
    ScreenBus();

    void addEventListener(const QString& type, const Listener& listener, int priority = 0) const;
    void dispatchMessage(const ComponentMessageEvent& message) const;
    // Sends any other event over the bus.
    void dispatchEvent(const Event& event) const;

    // Sets the function that returns the current screen's bus, or nullptr where there is none.
    static void source(ComponentMessenger* (*current)());

private:
    Weak<ComponentMessenger> _messenger;
};
