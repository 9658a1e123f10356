#include "runtime/base/Single.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"

#include <gtest/gtest.h>

namespace {

struct DisplayTree : testing::Test {
    void SetUp() override
    {
        stage->resize({200, 100});
        stage->renderFrame();
    }
    void TearDown() override { endSingles(); }

    static Ref<Sprite> box(double x, double y, Rgb color, double alpha = 1)
    {
        const auto sprite = make<Sprite>();
        sprite->graphics().beginFill(color, alpha);
        sprite->graphics().drawRect(0, 0, 20, 20);
        sprite->graphics().endFill();
        sprite->x(x);
        sprite->y(y);
        return sprite;
    }
    Rgb at(int x, int y) const { return stage->picture().pixel(x, y) & 0xFFFFFF; }

    Ref<Stage> stage = Stage::getInstance();
};

} // namespace

TEST_F(DisplayTree, RepaintsOnlyWhatChanged)
{
    const auto red = box(10, 10, 0xFF0000), green = box(100, 10, 0x00FF00);
    stage->addChild(red);
    stage->addChild(green);
    stage->renderFrame();
    EXPECT_EQ(at(15, 15), 0xFF0000u);
    EXPECT_TRUE(stage->renderFrame().isEmpty());

    red->x(40);
    const QRegion changed = stage->renderFrame();
    EXPECT_EQ(at(15, 15), 0u);
    EXPECT_EQ(at(45, 15), 0xFF0000u);
    EXPECT_FALSE(changed.intersects(QRect(100, 10, 20, 20)));

    red->x(40);
    EXPECT_TRUE(stage->renderFrame().isEmpty());
    red->visible(false);
    stage->renderFrame();
    EXPECT_EQ(at(45, 15), 0u);
    red->x(60);
    EXPECT_TRUE(stage->renderFrame().isEmpty());
}

TEST_F(DisplayTree, MeasuresAllThatIsDrawn)
{
    const auto parent = make<Sprite>();
    const auto child = box(10, 5, 0, 0);
    child->visible(false);
    parent->addChild(child);
    EXPECT_EQ(parent->drawnSize(), QSizeF(20, 20));
    parent->scaleX(2);
    EXPECT_EQ(parent->width(), 40);
    EXPECT_EQ(parent->bounds(), QRectF(10, 5, 20, 20));
    child->x(30);
    EXPECT_EQ(parent->bounds(nullptr), QRectF(60, 5, 40, 20));
}

TEST_F(DisplayTree, FindsWhatTakesThePointer)
{
    const auto below = box(0, 0, 0xFF0000), parent = make<Sprite>(), child = box(0, 0, 0, 0);
    parent->addChild(child);
    stage->addChild(below);
    stage->addChild(parent);
    EXPECT_EQ(stage->nodeAt({5, 5}), child);
    parent->mouseChildren(false);
    EXPECT_EQ(stage->nodeAt({5, 5}), parent);
    parent->mouseEnabled(false);
    EXPECT_EQ(stage->nodeAt({5, 5}), below);
    parent->mouseChildren(true);
    EXPECT_EQ(stage->nodeAt({5, 5}), child);
    parent->visible(false);
    EXPECT_EQ(stage->nodeAt({5, 5}), below);
    EXPECT_EQ(stage->nodeAt({90, 90}), nullptr);
}

TEST_F(DisplayTree, DrawsASubtreeIntoABitmap)
{
    const auto red = box(50, 50, 0xFF0000);
    red->visible(false);
    const auto bitmap = make<Bitmap>(40, 40);
    bitmap->draw(red, QTransform::fromScale(2, 2), QRect(0, 0, 20, 40));
    EXPECT_EQ(bitmap->pixel(10, 30), 0xFFFF0000u);
    EXPECT_EQ(bitmap->pixel(30, 10), 0u);
    EXPECT_TRUE(make<Bitmap>(3000, 10)->image().isNull());
}

TEST_F(DisplayTree, MasksCutByTheirFills)
{
    const auto red = box(0, 0, 0xFF0000), mask = box(10, 0, 0, 0);
    stage->addChild(red);
    stage->addChild(mask);
    red->mask(mask);
    stage->renderFrame();
    EXPECT_EQ(at(5, 5), 0u);
    EXPECT_EQ(at(15, 5), 0xFF0000u);
    EXPECT_EQ(stage->nodeAt({5, 5}), nullptr);
    EXPECT_EQ(stage->nodeAt({15, 5}), red);
    red->mask(nullptr);
    stage->renderFrame();
    EXPECT_EQ(at(5, 5), 0xFF0000u);
}
