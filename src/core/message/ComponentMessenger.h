#pragma once

#include "core/message/ComponentMessageEvent.h"

// The message bus of a screen, of the HUD or of a window: its parts talk over it instead of knowing each other.
class ComponentMessenger : public EventDispatcher {
public:
    void addEventListener(const QString& type, const Listener& listener, int priority = 0) override;

    virtual void dispatchMessage(const ComponentMessageEvent& message) { dispatchEvent(message); }

    // Closes the bus: from now on nobody hears anything, even if somebody still speaks over it.
    void destroy();

private:
    bool _bIsDestroyed = false;
};
