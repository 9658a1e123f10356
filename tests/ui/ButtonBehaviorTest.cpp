#include "core/ui/controls/behavior/GUIButtonBehavior.h"

#include "core/config/Config.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct GUIKey : GUIButtonBehavior {
    using GUIButtonBehavior::GUIButtonBehavior;
    void build() override
    {
        GUIButtonBehavior::build();
        Pen(getContent()).drawRect(0, 0, width(), height(), 0x808080);
    }
};

struct Log : Object {
    void onEvent(const ElementMouseEvent& event)
    {
        text += event.type() + u' ';
        if (event.type() == destroyAt)
            event.element()->destroy();
    }
    QString taken() { return std::exchange(text, {}).trimmed(); }

    QString text;
    QString destroyAt;
};

class ButtonBehaviorTest : public testing::Test {
protected:
    ButtonBehaviorTest()
    {
        beneath->setSize(300, 300);
        key->styleGUIButtonBehavior()->nScalePressed = 0.5;
        key->move(100, 100);
        key->setSize(100, 40);
        for (const QString& type : {ElementMouseEvent::PRESS_EVENT.text(), ElementMouseEvent::RELEASE_EVENT.text(),
                                    ElementMouseEvent::CLICK_EVENT.text(), ElementMouseEvent::ROLL_OUT_EVENT.text(),
                                    ElementMouseEvent::ROLL_OVER_EVENT.text()}) {
            key->addEventListener(type, {log.get(), &Log::onEvent});
            beneath->addEventListener(type, {logBeneath.get(), &Log::onEvent});
        }
    }
    Gallery gallery;
    Ref<GUIKey> beneath = make<GUIKey>(gallery.root);
    Ref<GUIKey> key = make<GUIKey>(gallery.root);
    Ref<Log> log = make<Log>(), logBeneath = make<Log>();
};

const QString Click = u"pressEvent rollOverEvent releaseEvent clickEvent"_s;

} // namespace

TEST_F(ButtonBehaviorTest, OnlyATapIsAClick)
{
    gallery.driver.tap(key.get());
    EXPECT_EQ(log->taken(), Click);
    EXPECT_EQ(key->scaleX(), 1);
    gallery.driver.drag(key.get(), QPointF(500, 500));
    EXPECT_EQ(log->taken(), u"pressEvent rollOutEvent");
    gallery.driver.drag(QPointF(500, 500), key.get());
    EXPECT_EQ(log->taken(), u"");
}

TEST_F(ButtonBehaviorTest, ADisabledOneLetsTapsThroughUnlessItSaysWhy)
{
    key->disable();
    EXPECT_EQ(key->alpha(), 0.35);
    // A button that is disabled tells that the finger has left it, whether or not one was there.
    EXPECT_EQ(log->taken(), u"rollOutEvent");
    gallery.driver.tap(key.get());
    EXPECT_EQ(log->taken(), u"");
    EXPECT_EQ(logBeneath->taken(), Click);

    key->disable(u"Not enough money"_s);
    log->taken();
    // A quicker tap would be the second of two, and not meant for the key.
    gallery.driver.wait(0.5);
    gallery.driver.tap(key.get());
    EXPECT_EQ(log->taken() + logBeneath->taken(), u"");

    key->styleGUIButtonBehavior()->bInteractionOnDisabled = true;
    gallery.driver.tap(key.get());
    EXPECT_EQ(log->taken(), Click);
}

TEST_F(ButtonBehaviorTest, WaitsUntilItIsEnabled)
{
    key->disableLoading();
    EXPECT_TRUE(key->loadingIcon()->visible());
    // The middle of the key.
    EXPECT_EQ(key->loadingIcon()->localToGlobal({}), QPointF(150, 120));
    key->enable();
    EXPECT_FALSE(key->loadingIcon()->visible());
    EXPECT_EQ(key->alpha(), 1);

    key->disableLoading();
    key->disable(u"Not enough money"_s);
    EXPECT_FALSE(key->loadingIcon()->visible()) << "it waits for nothing any more";
    EXPECT_FALSE(key->bEnabled());
}

TEST_F(ButtonBehaviorTest, CanBeMarked)
{
    const auto brightness = [&] { return key->colorTransform().redOffset + key->colorTransform().redMultiplier; };
    const double plain = brightness();
    key->highlight();
    const double marked = brightness();
    EXPECT_GT(marked, plain);
    // While the key is disabled, highlight() changes nothing.
    key->disable();
    key->highlight(false);
    EXPECT_EQ(brightness(), marked);
    key->enable();
    key->highlight(false);
    EXPECT_EQ(brightness(), plain);
}

TEST_F(ButtonBehaviorTest, MayBeDestroyedByItsOwnEvents)
{
    for (const QString& type : Click.split(u' ')) {
        const auto last = make<GUIKey>(gallery.root);
        last->move(400, 100);
        last->setSize(100, 40);
        for (const QString& each : Click.split(u' '))
            last->addEventListener(each, {log.get(), &Log::onEvent});
        log->destroyAt = type;
        gallery.driver.wait(0.5);
        gallery.driver.tap(last.get());
        EXPECT_TRUE(log->taken().endsWith(type));
        EXPECT_FALSE(last->parent());
    }
}

TEST_F(ButtonBehaviorTest, RestsWhileTextsAreEdited)
{
    Config::TEXT_EDITING_ON(true);
    gallery.driver.tap(key.get());
    EXPECT_EQ(log->taken(), u"pressEvent rollOverEvent");
    key->styleGUIButtonBehavior()->bKeepFunctionInTextEditingMode = true;
    gallery.driver.tap(key.get());
    EXPECT_EQ(log->taken(), Click);
}

TEST_F(ButtonBehaviorTest, MayTakeNoPointerAtAll)
{
    // Lies above the key, and lets its taps through.
    const auto still = make<GUIKey>(gallery.root);
    still->styleGUIButtonBehavior()->bIsClickable = false;
    still->setSize(300, 300);
    EXPECT_FALSE(still->bEnabled());
    gallery.driver.tap(key.get());
    EXPECT_EQ(log->taken(), Click);
}

// The player taps a button that has just become active. He means it if his own tap elsewhere has switched it on. Else
// the tap is lost if he can't have seen the change yet, which takes 0.25 seconds. So is the second of two quick taps in
// one place, if the button has not answered the first.
TEST_F(ButtonBehaviorTest, OneThatBecomesActiveIgnoresOnlyTapsThatAreNotMeantForIt)
{
    Driver& driver = gallery.driver;
    // Keeps the pressed key under a finger near its edge.
    key->styleGUIButtonBehavior()->nScalePressed = 1;
    // The key reaches 50 points to the left of its middle.
    const QPointF middle = driver.placeOf(key.get()), place = middle - QPointF(45, 0), beside = middle - QPointF(55, 0);
    const auto on = [&] { enableIf(key, true); };
    const auto off = [&] { enableIf(key, false); };
    // A tap on what lies beneath the key switches it on, and so does typing.
    beneath->addEventListener(ElementMouseEvent::CLICK_EVENT, {log.get(), on});
    Stage::getInstance()->addEventListener(KeyEvent::KEY_DOWN, {log.get(), on});
    // Taps the key, which is off until its order is answered. The tap itself ends 0.06 seconds after the click.
    const auto orderAnsweredAfter = [&](double seconds) {
        on();
        driver.wait(1);
        driver.tapAtOnce(place);
        off();
        driver.wait(seconds);
        on();
    };
    const struct {
        const char* what;
        // What happens before the tap, and in the end switches the key on.
        std::function<void()> before;
        // For how many seconds the key is on before it is tapped.
        double secondsOn;
        bool isMeant;
    } taps[] = {
        {"after a tap close beside the key", [&] { driver.tapAtOnce(beside); }, 0, true},
        {"after a tap in its place, on what lies beneath", [&] { driver.tapAtOnce(place); }, 0, false},
        {"after an order, and typing",
         [&] {
             orderAnsweredAfter(0);
             off();
             driver.type(u"a"_s);
         },
         0.25, true},
        {"after a tap beside the key, and an answer",
         [&] {
             driver.tapAtOnce(beside);
             // The tap has switched the key on. Here only the answer shall do so.
             off();
             driver.wait(0.2);
             on();
         },
         0, false},
        {"the second of two quick taps, though the first order is done", [&] { orderAnsweredAfter(0.1); }, 0, false},
        {"the next order, in an even beat", [&] { orderAnsweredAfter(0.05); }, 0.3, true},
        {"an impatient tap, just when the order is done", [&] { orderAnsweredAfter(3); }, 0, false},
        {"once he sees that the order is done", [&] { orderAnsweredAfter(3); }, 0.3, true},
    };
    for (const auto& tap : taps) {
        off();
        driver.wait(1);
        tap.before();
        driver.wait(tap.secondsOn);
        log->taken();
        driver.tapAtOnce(place);
        EXPECT_EQ(log->taken().contains(u"clickEvent"_s), tap.isMeant) << tap.what;
    }
}

TEST_F(ButtonBehaviorTest, APressThatAsksWhyItIsDisabledDoesNothingElse)
{
    Pointer* const pointer = Pointer::getInstance();
    const QPointF place = gallery.driver.placeOf(key.get());
    key->disable(u"Not enough money"_s);
    pointer->press(place);
    key->enable();
    pointer->release(place);
    EXPECT_FALSE(log->taken().contains(u"clickEvent"_s));
    // Here it is only switched off and on, as when news come.
    pointer->press(place);
    key->disable();
    key->enable();
    pointer->release(place);
    EXPECT_TRUE(log->taken().contains(u"clickEvent"_s));
}
