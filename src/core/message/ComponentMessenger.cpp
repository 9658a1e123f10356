#include "core/message/ComponentMessenger.h"

void ComponentMessenger::addEventListener(const QString& type, const Listener& listener, int priority)
{
    if (!_bIsDestroyed)
        EventDispatcher::addEventListener(type, listener, priority);
}

void ComponentMessenger::destroy()
{
    _bIsDestroyed = true;
    removeAllEventListeners();
}
