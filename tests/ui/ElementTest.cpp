/*
 * Watches elements from creation to destruction through probes that write a word for each hook
 * that runs. The words gather in one string shared by the tests, which the fixture clears, and
 * comparing it shows the order and the number of calls at once. Further tests check how elements
 * are placed and how those that aren't destroyed are counted.
 */
#include "core/ui/elements/GUINestedElement.h"

#include "core/pools/SpritePool.h"
#include "core/timer/GameTimer.h"
#include "runtime/base/Error.h"
#include "runtime/time/Tween.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

QString steps;

struct StyleGUIProbe : Object {
    QString sName = u"style"_s;
};

// The base is a parameter, so that plain and nested elements share the same hooks.
template <class Base>
struct GUIProbe : Base {
    using Base::Base;

    // Reads a member of the probe, which shows that init() runs after the probe is fully
    // constructed.
    void init() override { steps += u"init "_s + style->sName + u' '; }
    void build() override { steps += u"build "; }
    void doResize() override { steps += u"resize "; }
    // Calls destroy() again from within; "end" must still appear once for each element.
    void onDestroy() override
    {
        steps += u"end ";
        // A window tells of its end before it goes, and an owner who hears that may destroy it once more.
        this->destroy();
    }
    void onTick() { steps += u"tick "; }

    Ref<StyleGUIProbe> style = make<StyleGUIProbe>();
};
using Plain = GUIProbe<GUIElement>;
using Nested = GUIProbe<GUINestedElement>;

class ElementTest : public testing::Test {
protected:
    ElementTest() { steps.clear(); }

    Gallery gallery;
    Sprite* root = gallery.root;
};

// Returns the message of the Error that the call throws, or an empty text if it throws none. Other
// exceptions pass through.
QString errorOf(const std::function<void()>& call)
{
    try {
        call();
    } catch (const Error& error) {
        return error.message();
    }
    return {};
}

} // namespace

TEST_F(ElementTest, LivesFromCreationToDestruction)
{
    const auto element = make<Plain>(root);
    EXPECT_EQ(steps, u"init style ");
    EXPECT_TRUE(std::isnan(element->width()));
    EXPECT_EQ(element->parent(), root);
    EXPECT_EQ(errorOf([&] { element->setSize(100, -1); }),
              u"Not allowed! Detectd negative value for width or height in GUIElement!");
    EXPECT_FALSE(element->bIsBuilt());
    element->setSize(10, 10);
    // A second call is an error, but its size counts all the same.
    EXPECT_TRUE(errorOf([&] { element->setSize(50); }).startsWith(u"setSize() is only allowed to call once"));
    EXPECT_EQ(element->width(), 50);
    EXPECT_EQ(element->height(), 10);
    // Unset leaves the width alone. This adds the one "resize"; the refused setSize() above added
    // no step.
    element->resize(GUIElement::Unset, 20);
    element->destroy();
    element->destroy();
    EXPECT_EQ(steps, u"init style build resize end ");
    EXPECT_FALSE(element->parent());

    steps.clear();
    make<Plain>(root, BuildAtOnce);
    // Without a parent nothing happens, not even init().
    make<Plain>();
    EXPECT_EQ(steps, u"init style build ");
}

TEST_F(ElementTest, ADestroyedElementHearsNothing)
{
    auto outer = make<Plain>(root, BuildAtOnce);
    // No element itself, so the end of "outer" has to reach "inner" through an ordinary sprite.
    const auto between = SpritePool::getSprite(outer);
    const Ref<Plain> inner = make<Plain>(between, BuildAtOnce);
    // Turns empty when the element is destroyed, even though "inner" still holds a reference.
    const Weak<Plain> weak = inner;
    GameTimer::getInstance()->addCallback({inner.get(), &Plain::onTick}, 1000);
    root->addEventListener(u"tick"_s, {inner.get(), &Plain::onTick});
    tween(inner, 1, {TweenTo::x(100)}, {.onComplete = {inner.get(), &Plain::onTick}});
    steps.clear();

    outer->destroy();
    // Gives the timer and the tween time to call, if they were still connected.
    gallery.driver.wait(3);
    root->dispatchEvent(Event(u"tick"_s));
    EXPECT_EQ(steps, u"end end ");
    EXPECT_FALSE(weak);
    EXPECT_FALSE(root->hasEventListener(u"tick"_s));
    EXPECT_FALSE(GameTimer::getInstance()->isCallbackRegistered({inner.get(), &Plain::onTick}));
}

TEST_F(ElementTest, MovesByItsTopLeftCorner)
{
    const auto element = make<Plain>(root);
    // The last argument rounds to whole points: it adds 0.5 and drops the fraction, so that -2.7 becomes -2.
    element->move(2.5, -2.5, GUIElement::Rounded);
    EXPECT_EQ(element->getPosition(), QPointF(3, -2));
    element->move(-2.7, GUIElement::Unset, GUIElement::Rounded);
    EXPECT_EQ(QPointF(element->x(), element->y()), QPointF(-2, -2));

    // A nested element has its origin in its middle, but is placed by its corner all the same.
    const auto nested = make<Nested>(root);
    // Without a size the middle is unknown, so the origin still lies at the corner.
    nested->move(10, 10);
    EXPECT_EQ(nested->localToGlobal({}), root->localToGlobal({10, 10}));
    // Half the size, 20 and 10, moves the origin to (30, 20), while x() goes on naming the corner.
    nested->setSize(40, 20);
    EXPECT_EQ(nested->x(), 10);
    EXPECT_EQ(nested->localToGlobal({}), root->localToGlobal({30, 20}));
    // Shrinks around the middle: half the width is now 10, so the left edge goes from 10 to 30 -
    // 10 = 20.
    nested->scaleX(0.5);
    EXPECT_EQ(nested->getContent()->localToGlobal({}), root->localToGlobal({20, 10}));
    // Placing ignores the scale: the origin goes to 0 + 20, half of the unscaled width.
    nested->x(0);
    EXPECT_EQ(nested->localToGlobal({}), root->localToGlobal({20, 20}));
}

TEST_F(ElementTest, ElementsThatStayBehindAreCounted)
{
    GUIElement::bDebugging(true);
    const auto lost = make<Plain>(root), ended = make<Plain>(root);
    // Takes one of the two elements off the count, which leaves 1.
    ended->destroy();
    EXPECT_EQ(GUIElement::nCreationCounter(), 1);
}
