#include "elements/menu/ScreenExit.h"

#include "core/manager/viewManager/ViewManager.h"
#include "core/message/ComponentMessenger.h"
#include "core/ui/view/GUIScreen.h"
#include "core/ui/view/GUIView.h"
#include "game/messages/MenuMessage.h"
#include "runtime/base/Single.h"

#include <QScopedValueRollback>

namespace {

// Tells the screen that it need not finish anything any more: that is done, or the player leaves without it.
void endPostHandling(const Ref<GUIScreen>& screen)
{
    if (screen && screen->postHandlingInProgress())
        screen->ignorePostCondition();
}

class ScreenExit : public Object {
public:
    void leave(const Callback<>& then)
    {
        // then() may itself call leaveScreen(). The screen must not be asked a second time.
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
        endPostHandling(screen);
        then();
    }
    void forget(const Callback<>& then)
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
        endPostHandling(_screen.get());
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
void forgetLeaving(const Callback<>& then) { single<ScreenExit>()->forget(then); }
