#include "elements/menu/ScreenExit.h"

#include "core/manager/viewManager/ViewManager.h"
#include "core/message/ComponentMessenger.h"
#include "core/ui/view/GUIScreen.h"
#include "core/ui/view/GUIView.h"
#include "game/messages/MenuMessage.h"
#include "runtime/base/Single.h"

#include <QScopedValueRollback>

namespace {

class ScreenExit : public Object {
public:
    void leave(const Callback<>& then)
    {
        // The function that leads away may itself call leaveScreen(), and must not be asked again.
        if (_bIsLeaving)
            return then();
        const GUIView* view = ViewManager::getInstance()->currentView();
        const Ref<GUIScreen> screen = view ? view->getCurrentScreen() : nullptr;
        forget();
        if (screen && screen->hasPostConditionToHandle() && !screen->postHandlingInProgress()) {
            _then = then;
            _screen = screen.get();
            // The answer may come inside handlePostCondition(), so its listener is there before.
            _bus = screen->componentMessenger();
            _bus->addEventListener(MenuMessage::POST_HANDLING_DONE, {this, &ScreenExit::onDone});
            return screen->handlePostCondition();
        }
        if (screen && screen->postHandlingInProgress())
            screen->ignorePostCondition();
        then();
    }
    void stay(const Callback<>& then)
    {
        if (_then == then)
            forget();
    }

private:
    void forget()
    {
        if (const Ref<ComponentMessenger> bus = std::exchange(_bus, nullptr))
            bus->removeEventListener(MenuMessage::POST_HANDLING_DONE, {this, &ScreenExit::onDone});
        _then = {};
    }
    void onDone()
    {
        const Callback<> then = _then;
        forget();
        if (const Ref<GUIScreen> screen = _screen.get(); screen && screen->postHandlingInProgress())
            screen->ignorePostCondition();
        const QScopedValueRollback isLeaving(_bIsLeaving, true);
        then();
    }

    Callback<> _then;
    Weak<GUIScreen> _screen;
    Ref<ComponentMessenger> _bus;
    bool _bIsLeaving = false;
};

} // namespace

void leaveScreen(const Callback<>& then) { single<ScreenExit>()->leave(then); }
void stayOnScreen(const Callback<>& then) { single<ScreenExit>()->stay(then); }
