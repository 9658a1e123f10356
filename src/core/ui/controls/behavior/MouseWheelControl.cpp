/*
 * Keeps a wheel listener on at most one node at a time, and remembers both so that the same pair
 * can be taken off again.
 */
#include "core/ui/controls/behavior/MouseWheelControl.h"

#include "core/error/GameError.h"
#include "runtime/input/PointerEvent.h"

void MouseWheelControl::registerMouseWheel(Node* spContent, const Listener& funcListener)
{
    if (!spContent || !funcListener)
        GameError::error(u"MouseWheelControl | registerMouseWheel | Target content or listener callback missing!"_s);
    removeMouseWheel();
    _spContent = spContent;
    _funcListener = funcListener;
    spContent->addEventListener(PointerEvent::MOUSE_WHEEL, funcListener);
}

void MouseWheelControl::removeMouseWheel()
{
    // After a removal the node is null, so a second call does nothing.
    if (Node* const content = _spContent)
        content->removeEventListener(PointerEvent::MOUSE_WHEEL, _funcListener);
    _spContent = nullptr;
}
