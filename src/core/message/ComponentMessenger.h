#pragma once

#include "core/message/ComponentMessageEvent.h"

// The message bus of a screen, of the HUD or of a window: its parts talk over it instead of knowing each other.
class ComponentMessenger : public EventDispatcher {
public:
    void addEventListener(const QString& type, const Listener& listener, int priority = 0) override;

    virtual void dispatchMessage(const ComponentMessageEvent& message) { dispatchEvent(message); }

    // From now on nobody hears anything, whoever still knows the bus.
    void destroy();

private:
    bool _bIsDestroyed = false;
};
