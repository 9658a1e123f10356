#include "core/pools/DebugController.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Tween.h"
#include "support/Driver.h"

#include <gtest/gtest.h>

namespace {

constexpr bool OnConsole = true;

class PoolTest : public testing::Test {
protected:
    ~PoolTest() override { endSingles(); }

    Ref<Sprite> parent = make<Sprite>();
};

} // namespace

TEST_F(PoolTest, GrowsOnlyWhenNothingIsLeft)
{
    // The pool begins with 10,000 sprites, and grows by 100. That of shapes begins with 1,000. nIndex() tells how many
    // are left.
    std::vector<Ref<KQSprite>> all = {SpritePool::getSprite(parent)};
    EXPECT_EQ(SpritePool::nIndex(), 9'999u);
    while (SpritePool::nIndex() > 0)
        all.push_back(SpritePool::getSprite(parent));
    all.push_back(SpritePool::getSprite(parent));
    EXPECT_EQ(SpritePool::nIndex(), 99u);

    const Ref<Shape> shape = ShapePool::getShape(parent);
    EXPECT_EQ(ShapePool::nIndex(), 999u);
}

TEST_F(PoolTest, ASpriteComesBackAsNew)
{
    Ref<KQSprite> sprite = SpritePool::getSprite(parent);
    const KQSprite* first = sprite;
    const Ref<KQSprite> masked = SpritePool::getSprite(parent);
    const Weak<KQSprite> known = sprite;
    const Ref<Sprite> child = make<Sprite>();
    masked->mask(sprite);
    sprite->addChild(child);
    sprite->graphics().drawRect(0, 0, 10, 10);
    sprite->mouseEnabled(true);
    sprite->hitArea(child);
    sprite->filters({BlurFilter{}});
    tween(sprite, 1, {TweenTo::x(100), TweenTo::alpha(0)});
    giveBack(sprite);
    EXPECT_FALSE(sprite);
    EXPECT_FALSE(child->parent());

    // A weak reference to a pooled node does not lead to its next owner's.
    EXPECT_FALSE(known);

    sprite = SpritePool::getSprite(parent);
    EXPECT_EQ(sprite, first);
    EXPECT_EQ(parent->childIndex(sprite), parent->numChildren() - 1);
    EXPECT_FALSE(isTweening(sprite));
    EXPECT_FALSE(masked->mask());
    EXPECT_FALSE(sprite->hitArea());
    EXPECT_FALSE(sprite->mouseEnabled());
    EXPECT_TRUE(sprite->filters().empty());
    EXPECT_TRUE(sprite->graphics().isEmpty());
    EXPECT_EQ(sprite->alpha(), 1);
    EXPECT_EQ(sprite->x(), 0);

    const QString sName = sprite->name();
    // A clipped sprite holds more memory, and is replaced by a new one of the same name.
    sprite->scrollRect(QRectF(0, 0, 5, 5));
    giveBack(sprite);
    sprite = SpritePool::getSprite(parent);
    EXPECT_NE(sprite, first);
    EXPECT_EQ(sprite->name(), sName);
}

TEST_F(PoolTest, ANodeOfAnotherOriginIsNotKept)
{
    SpritePool::getSprite(parent);
    const quint32 nFree = SpritePool::nIndex();
    Ref<KQSprite> own = make<KQSprite>();
    giveBack(own);
    EXPECT_EQ(SpritePool::nIndex(), nFree);
}

TEST_F(PoolTest, NextOwnersDoNotHearTheClickThatMadeRoomForThem)
{
    // A popup that closes itself on a click and makes way for another one of the same sprites.
    struct Popup : Object {
        Popup()
        {
            back = SpritePool::getSprite(Stage::getInstance());
            button = SpritePool::getSprite(back);
            for (KQSprite* sprite : {back.get(), button.get()}) {
                sprite->mouseEnabled(true);
                sprite->graphics().beginFill(0xFFFFFF);
                sprite->graphics().drawRect(0, 0, 100, 100);
                sprite->addEventListener(PointerEvent::CLICK, {this, &Popup::onClick});
            }
        }
        void onClick()
        {
            ++nClicks;
            if (next)
                return;
            giveBack(button);
            giveBack(back);
            next = make<Popup>();
        }
        Ref<KQSprite> back, button;
        Ref<Popup> next;
        int nClicks = 0;
    };
    Driver driver;
    const auto popup = make<Popup>();
    driver.tap(QPointF(50, 50));
    EXPECT_EQ(popup->next->nClicks, 0);
    // The popup hears the tap at its button and at the sprite behind it, although it gives back both at the first one.
    // They keep their listeners until the whole tap is told, and only then go back to the pool.
    driver.wait(1);
    driver.tap(QPointF(50, 50));
    EXPECT_EQ(popup->next->nClicks, 2);
}

TEST_F(PoolTest, NamesWhatWasNotGivenBack)
{
    SpritePool::bDebugging(true);
    Ref<KQSprite> lost = SpritePool::getSprite(parent), returned = SpritePool::getSprite(parent);
    giveBack(returned);
    const QString sReport = SpritePool::poolDebugger()->printReport(!OnConsole);
    EXPECT_TRUE(sReport.contains(u"SpritePool - Test Result"));
    EXPECT_TRUE(sReport.contains(u"Missing clean ups:\n\tCount: 1\n"));
    EXPECT_TRUE(sReport.contains(u"Invalid clean ups:\n\tCount: 0\n"));
    // The chain of calls leads to the function that has taken the sprite: this test.
    EXPECT_TRUE(sReport.contains(u"NamesWhatWasNotGivenBack"));

    // Turned on anew, the pool has forgotten what it had noted.
    SpritePool::bDebugging(true);
    EXPECT_TRUE(SpritePool::poolDebugger()->printReport(!OnConsole).contains(u"Missing clean ups:\n\tCount: 0\n"));
}

TEST(DebugController, ReportsTheFirstFiftyAndWhatWasNeverTaken)
{
    const auto debugger = make<DebugController>(u"Events"_s);
    // The first five places are noted twice, which counts once, and "0" is given back once too often.
    for (int i = 0; i < 60; ++i)
        debugger->addEntry(QString::number(i % 55));
    debugger->removeEntry(u"0"_s);
    debugger->removeEntry(u"0"_s);
    const QString sReport = debugger->printReport(!OnConsole);
    EXPECT_TRUE(sReport.contains(u"Missing clean ups:\n\tCount: 54\n"));
    EXPECT_TRUE(sReport.contains(u"Invalid clean ups:\n\tCount: 1\n"));
    // Fifty that are missing, and the one that was given back too often.
    EXPECT_EQ(sReport.count(u"-----\n"), 51);
    EXPECT_EQ(sReport.count(u"Print out abort... "), 1);
}
