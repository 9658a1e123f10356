#include "core/ui/controls/behavior/GUIButtonBehavior.h"

#include "core/config/Config.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/loading/GUILoadingCircle.h"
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
        key->styleGUIButtonBehavior()->nScalePressed = 0.5;
        key->move(100, 100);
        key->setSize(100, 40);
        for (const QString& type : {ElementMouseEvent::PRESS_EVENT.text(), ElementMouseEvent::RELEASE_EVENT.text(),
                                    ElementMouseEvent::CLICK_EVENT.text(), ElementMouseEvent::ROLL_OUT_EVENT.text(),
                                    ElementMouseEvent::ROLL_OVER_EVENT.text()}) {
            key->addEventListener(type, {log.get(), &Log::onEvent});
            beneath->addEventListener(type, {below.get(), &Log::onEvent});
        }
    }
    Gallery gallery;
    Ref<GUIKey> beneath = [this] {
        const auto key = make<GUIKey>(gallery.root);
        key->setSize(300, 300);
        return key;
    }();
    Ref<GUIKey> key = make<GUIKey>(gallery.root);
    Ref<Log> log = make<Log>(), below = make<Log>();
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
    EXPECT_EQ(log->taken(), u"rollOutEvent");
    gallery.driver.tap(key.get());
    EXPECT_EQ(log->taken(), u"");
    EXPECT_EQ(below->taken(), Click);

    key->disable(u"Not enough money"_s);
    log->taken();
    gallery.driver.tap(key.get());
    EXPECT_EQ(log->taken() + below->taken(), u"");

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
