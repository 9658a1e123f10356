#include "core/util/MouseHandling.h"

#include "runtime/display/Sprite.h"

namespace {

void makeClickable(EventDispatcher* target, bool clickable)
{
    if (Sprite* const sprite = as<Sprite>(target)) {
        sprite->mouseEnabled(clickable);
        sprite->buttonMode(clickable);
    }
}

} // namespace

void MouseHandling::addEventListener(EventDispatcher* target, const QString& sEventType, const Listener& func)
{
    if (!target)
        return;
    target->addEventListener(sEventType, func);
    makeClickable(target, true);
}

void MouseHandling::removeEventListener(EventDispatcher* target, const QString& sEventType, const Listener& func)
{
    if (!target)
        return;
    target->removeEventListener(sEventType, func);
    makeClickable(target, false);
}
