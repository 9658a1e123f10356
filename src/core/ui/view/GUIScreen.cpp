/*
 * Shows and hides a screen and reports both on the screen's own bus. On entry the message goes out
 * first and arrive() runs after it, so listeners hear of the player before the screen reads its
 * state.
 */
#include "core/ui/view/GUIScreen.h"

#include "core/message/ComponentMessenger.h"
#include "core/message/ScreenMessage.h"
#include "core/remoteservice/GatewayRoles.h"

void GUIScreen::show() { enter(ScreenMessage::ON_SCREEN_ENTER, Value::record()); }

void GUIScreen::showWithParams(const Value& args)
{
    // Outlasts a later plain show(), which still hands arrive() an empty record.
    _aScreenArgs = args;
    enter(ScreenMessage::ON_SCREEN_ENTER_WITH_PARAMS, args);
}

void GUIScreen::enter(const QString& sMessage, const Value& data)
{
    GUIElement::show();
    if (_nTickInterval >= 0)
        NotificationFeed::current().resetTick(_nTickInterval);
    componentMessenger()->dispatchMessage({sMessage, data});
    // A listener may have destroyed the screen during the dispatch.
    if (!bIsDestroyed())
        arrive(data);
}

void GUIScreen::hide()
{
    GUIElement::hide();
    if (_nTickInterval >= 0)
        // The next screen has the usual interval again.
        NotificationFeed::current().resetTick();
    componentMessenger()->dispatchMessage({ScreenMessage::ON_SCREEN_LEAVE, Value::record()});
}

ComponentMessenger* GUIScreen::componentMessenger()
{
    if (!_componentMessenger)
        _componentMessenger = make<ComponentMessenger>();
    return _componentMessenger;
}
