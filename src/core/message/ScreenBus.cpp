#include "core/message/ScreenBus.h"

#include "runtime/base/PerRun.h"

namespace {

PerRun<ComponentMessenger* (*)()> currentBus = nullptr;

} // namespace

void ScreenBus::source(ComponentMessenger* (*current)()) { currentBus = current; }

ScreenBus::ScreenBus() : _messenger(currentBus ? currentBus() : nullptr) {}

void ScreenBus::addEventListener(const QString& type, const Listener& listener, int priority) const
{
    if (_messenger)
        _messenger->addEventListener(type, listener, priority);
}

void ScreenBus::dispatchMessage(const ComponentMessageEvent& message) const
{
    if (const Ref<ComponentMessenger> messenger = _messenger.get())
        messenger->dispatchMessage(message);
}

void ScreenBus::dispatchEvent(const Event& event) const
{
    if (const Ref<ComponentMessenger> messenger = _messenger.get())
        messenger->dispatchEvent(event);
}
