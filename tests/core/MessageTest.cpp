/*
 * Sends messages and events to a listener that writes down what reaches it, and compares its log
 * with the expected text. The first two tests follow a message through a messenger, directly and
 * by way of a bus that finds the messenger through a source function. The others look at what a
 * cloned event keeps, and at the count of listeners, which rests on calls made separately from
 * addEventListener(). Some of this state is shared by the whole process, so a test that sets it
 * also clears it at its end.
 */
#include "core/debugging/LeakCheck.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementEventDispatcher.h"
#include "core/message/ScreenBus.h"
#include "core/pools/KQSprite.h"
#include "game/messages/MenuMessage.h"
#include "runtime/base/Single.h"

#include <QStringList>

#include <gtest/gtest.h>

namespace {

// The two handlers write different forms, "a:1" and "a", so the log also shows which of them was
// called.
struct Hearer : Object {
    void onMessage(const ComponentMessageEvent& message)
    {
        log.append(message.type() + u':' + message.data().toText());
    }
    void onAnything(const Event& event) { log.append(event.type()); }
    // Reading empties the log, so each expectation sees only what has come since the one before.
    QString heard() { return std::exchange(log, {}).join(u' '); }

    QStringList log;
};

} // namespace

TEST(ComponentMessenger, ReachesThoseWhoListenUntilItIsDestroyed)
{
    const auto messenger = make<ComponentMessenger>();
    const auto hearer = make<Hearer>();
    const Listener listener(hearer.get(), &Hearer::onMessage);
    messenger->addEventListener(MenuMessage::GO_BACK, listener);
    // The same listener once more counts only once.
    messenger->addEventListener(MenuMessage::GO_BACK, listener);
    messenger->dispatchMessage({MenuMessage::GO_BACK, 7});
    // Nobody listens to this type yet, so it leaves no trace in the log.
    messenger->dispatchMessage({MenuMessage::SHOW_HOME});
    EXPECT_EQ(hearer->heard(), u"goBack:7");

    messenger->removeAllEventListeners();
    messenger->dispatchMessage({MenuMessage::GO_BACK});
    messenger->addEventListener(MenuMessage::SHOW_HOME, listener);
    // A message without data leaves nothing after the colon. The GO_BACK sent before would show
    // here if its listener had survived the removal.
    messenger->dispatchMessage({MenuMessage::SHOW_HOME});
    EXPECT_EQ(hearer->heard(), u"showHome:");

    messenger->destroy();
    messenger->addEventListener(MenuMessage::GO_BACK, listener);
    // SHOW_HOME had its listener before the end, GO_BACK got one only afterwards. Neither may be
    // heard.
    messenger->dispatchMessage({MenuMessage::SHOW_HOME});
    messenger->dispatchMessage({MenuMessage::GO_BACK});
    EXPECT_EQ(hearer->heard(), u"");
}

TEST(ScreenBus, StaysWithTheScreenInWhichThePartWasBuilt)
{
    // Static, so that the source function can read it without a capture.
    static Ref<ComponentMessenger> current;
    ScreenBus::source([] { return current.get(); });
    const auto hearer = make<Hearer>();
    const auto first = current = make<ComponentMessenger>();
    const ScreenBus bus;
    bus.addEventListener(u"a"_s, {hearer.get(), &Hearer::onMessage});

    current = make<ComponentMessenger>();
    current->addEventListener(u"a"_s, {hearer.get(), &Hearer::onAnything});
    // The bus was built while the first messenger was current. If the message went to the second
    // one, the log would hold "a" instead of "a:1".
    bus.dispatchMessage({u"a"_s, 1});
    EXPECT_EQ(hearer->heard(), u"a:1");

    current = nullptr;
    // Without a screen a message reaches nobody.
    const ScreenBus none;
    none.dispatchMessage({u"a"_s});
    // The source outlives this test unless it is taken away.
    ScreenBus::source(nullptr);
}

TEST(ElementEvent, CopiesKeepADecisionButNoErrorMessage)
{
    // An error message is only for those who hear the event itself.
    ElementEvent failed(ElementEvent::ERROR_EVENT);
    failed.message(u"no such file"_s);
    EXPECT_TRUE(static_cast<ElementEvent&>(*failed.clone()).message().isNull());

    constexpr bool Yes = true, Bubbles = true;
    const DecisionEvent decision(DecisionEvent::EVENT, nullptr, Yes, Bubbles);
    const std::unique_ptr<Event> copy = decision.clone();
    // The cast to a reference throws if the copy is a plain Event, so this also checks its type.
    EXPECT_TRUE(dynamic_cast<DecisionEvent&>(*copy).bYes());
    EXPECT_TRUE(copy->bubbles());
}

TEST(ElementEventDispatcher, CountsListenersWhileDebugging)
{
    const auto element = make<KQSprite>();
    const auto hearer = make<Hearer>();
    const Listener listener(hearer.get(), &Hearer::onAnything);
    // addEventListener() counts nothing by itself. This listener is not counted either, since debugging has not begun.
    ElementEventDispatcher::listenerAdded(element, u"clickEvent"_s);
    ElementEventDispatcher::bDebugging(true);
    EXPECT_EQ(ElementEventDispatcher::nEventCounter(), 0);

    element->addEventListener(u"clickEvent"_s, listener);
    ElementEventDispatcher::listenerAdded(element, u"clickEvent"_s);
    // The element has no such listener that it could lose.
    ElementEventDispatcher::listenerRemoved(element, u"closeEvent"_s);
    EXPECT_EQ(ElementEventDispatcher::nEventCounter(), 1);
    ElementEventDispatcher::listenerRemoved(element, u"clickEvent"_s);
    EXPECT_EQ(ElementEventDispatcher::nEventCounter(), 0);
    endSingles();
}

TEST(LeakCheck, TellsOfListenersThatWereRemovedTooOften)
{
    const auto element = make<KQSprite>();
    element->addEventListener(u"clickEvent"_s, {element.get(), [] {}});
    const LeakCheck check(LeakCheck::Events);
    // The listener was added before the check began and was never reported as added, so this
    // removal is one too many. The report still gives 0 as missing, not a negative number.
    ElementEventDispatcher::listenerRemoved(element, u"clickEvent"_s);
    EXPECT_TRUE(check.end(u"GUIScreenBank"_s).contains(u"There are 0 event deregistrations missing!"_s));
    endSingles();
}
