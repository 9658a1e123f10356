#include "look/controls/ReadDeal.h"

#include "core/events/ElementEvent.h"
#include "core/timer/GameTimer.h"
#include "core/ui/elements/GUIElement.h"
#include "game/news/NotificationSystem.h"
#include "runtime/input/Pointer.h"

ReadDeal::ReadDeal(GUIElement* button, const Now& now) : _button(button), _now(now), _deal(now())
{
    // Forgets that the deal is being checked, or it would count as another one as soon as the gateway has answered.
    _deal.bIsBeingChecked = false;
}

void ReadDeal::constructed()
{
    Object::constructed();
    constexpr quint32 Second = 1000;
    GameTimer::getInstance()->addCallback({this, &ReadDeal::update}, Second);
    NotificationSystem::getInstance()->addEventListener(NotificationEvent::TICK, {this, [this] { update(); }});
    // News may have built the button anew, and a tap on the one before must not buy anything.
    Pointer::getInstance()->cameUp(_button.get());
}

bool ReadDeal::update()
{
    const Ref<GUIElement> button = _button.get();
    // Somebody, such as the finger, may still hold a destroyed button, while what it sells has gone.
    if (!button || button->bIsDestroyed())
        return false;
    const Deal now = _now();
    if (now.bIsBeingChecked)
        return false;
    if (now == _deal)
        return true;
    _deal = now;
    // A tap that has just begun was meant for the old deal, and is lost.
    Pointer::getInstance()->cameUp(button);
    button->dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, button));
    return false;
}
