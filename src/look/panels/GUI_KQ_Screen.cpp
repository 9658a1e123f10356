#include "look/panels/GUI_KQ_Screen.h"

#include "core/manager/viewManager/ViewManager.h"
#include "core/message/ComponentMessenger.h"
#include "core/ui/context/GUIContextExclusivityManager.h"
#include "core/ui/view/GUIView.h"
#include "game/messages/MenuMessage.h"

void GUI_KQ_Screen::hide()
{
    GUIScreen::hide();
    constexpr bool Animated = true;
    GUIContextExclusivityManager::getInstance()->closeExclusiveContext(!Animated);
}

void GUI_KQ_Screen::postConditionDone()
{
    componentMessenger()->dispatchMessage({MenuMessage::POST_HANDLING_DONE, Value::record()});
}

void GUI_KQ_Screen::buildAnew() { ViewManager::getInstance()->currentView()->reloadScreen(); }
