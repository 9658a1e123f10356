#include "StageFixture.h"

#include "runtime/display/BitmapNode.h"
#include "runtime/display/Shape.h"

#include <numbers>

namespace {

// Draws into a shape on a black stage, and reads the pixels by at().
struct Drawing : StageFixture {
    Drawing() { stage->addChild(shape); }

    Ref<Shape> shape = make<Shape>();
    Graphics& graphics = shape->graphics();
};

int red(Rgb color) { return int(color >> 16 & 0xFF); }

} // namespace

TEST_F(Drawing, CutsOutWhatOverlapsInOneFill)
{
    graphics.beginFill(0xFF0000);
    graphics.drawRect(0, 0, 30, 30);
    graphics.drawRect(10, 10, 10, 10);
    graphics.beginFill(0x0000FF);
    graphics.drawRect(5, 5, 2, 2);
    graphics.endFill();
    EXPECT_EQ(at(15, 15), 0u);
    EXPECT_EQ(at(25, 15), 0xFF0000u);
    EXPECT_EQ(at(5, 5), 0x0000FFu);
    // A point in the hole misses the drawing, but not its box.
    EXPECT_FALSE(shape->hitTestPoint({15, 15}, true));
    EXPECT_TRUE(shape->hitTestPoint({15, 15}));
}

TEST_F(Drawing, ClosesFillsAndTheirLines)
{
    graphics.lineStyle(2, 0x00FF00);
    graphics.beginFill(0xFF0000);
    graphics.moveTo(10, 10);
    graphics.lineTo(40, 10);
    graphics.lineTo(40, 40);
    graphics.endFill();
    EXPECT_EQ(at(35, 15), 0xFF0000u);
    EXPECT_EQ(at(15, 35), 0u);
    EXPECT_GT(at(25, 25) & 0x00FF00u, 0x00C000u);
    EXPECT_EQ(shape->bounds(), QRectF(9, 9, 32, 32));

    // Without a fill a line stays open.
    graphics.moveTo(60, 10);
    graphics.lineTo(90, 10);
    graphics.lineTo(90, 40);
    graphics.moveTo(0, 0);
    EXPECT_EQ(at(75, 25), 0u);
}

TEST_F(Drawing, RunsGradientsThroughTheirBox)
{
    // A plain colour, a hard edge in the middle, and one at the end of a box that is half as wide as the drawing.
    graphics.beginGradientFill({.colors = {0x123456}, .ratios = {0}});
    graphics.drawRect(0, 0, 100, 10);
    graphics.beginGradientFill({.colors = {0xFF0000, 0xFF0000, 0x0000FF, 0x0000FF},
                                .ratios = {0, 127, 127, 255},
                                .box = gradientBox(100, 10)});
    graphics.drawRect(0, 10, 100, 10);
    graphics.beginGradientFill(
        {.colors = {0xFF0000, 0xFF0000, 0x0000FF}, .ratios = {0, 255, 255}, .box = gradientBox(50, 10)});
    graphics.drawRect(0, 20, 100, 10);
    graphics.endFill();
    EXPECT_EQ(at(50, 5), 0x123456u);
    EXPECT_EQ(at(48, 15), 0xFF0000u);
    EXPECT_EQ(at(51, 15), 0x0000FFu);
    EXPECT_EQ(at(48, 25), 0xFF0000u);
    EXPECT_EQ(at(90, 25), 0x0000FFu);

    // Turned by a quarter it runs from top to bottom. In the middle half of the red is left, which shows by half.
    graphics.clear();
    graphics.beginGradientFill({.colors = {0xFF0000, 0x000000},
                                .alphas = {1, 0},
                                .ratios = {0, 255},
                                .box = gradientBox(20, 80, std::numbers::pi / 2)});
    graphics.drawRect(0, 0, 20, 80);
    graphics.endFill();
    EXPECT_GT(red(at(10, 2)), 230);
    EXPECT_NEAR(red(at(10, 40)), 64, 8);
    EXPECT_LT(red(at(10, 78)), 8);
}

TEST_F(Drawing, FillsWithBitmaps)
{
    constexpr bool Repeated = true;
    const auto tile = make<Bitmap>(4, 4, false, 0xFF00FF00);
    tile->setPixel(0, 0, 0xFFFF0000);
    graphics.beginBitmapFill(tile);
    graphics.drawRect(0, 0, 20, 20);
    graphics.beginBitmapFill(tile, QTransform::fromTranslate(50, 0), !Repeated);
    graphics.drawRect(40, 0, 40, 20);
    graphics.endFill();
    EXPECT_EQ(at(8, 12), 0xFF0000u);
    EXPECT_EQ(at(9, 12), 0x00FF00u);
    EXPECT_EQ(at(50, 0), 0xFF0000u);
    EXPECT_EQ(at(60, 10), 0u);
}

TEST_F(Drawing, KeepsThinLinesVisibleAndHintedOnesSharp)
{
    graphics.lineStyle(0, 0xFFFFFF);
    graphics.moveTo(0, 10.5);
    graphics.lineTo(40, 10.5);
    EXPECT_EQ(at(20, 10), 0xFFFFFFu);

    graphics.clear();
    // At this scale lines without pixel hinting have grey edges.
    shape->scaleX(1.3);
    shape->scaleY(1.3);
    constexpr double MiterLimit = 3;
    constexpr bool PixelHinting = true;
    graphics.lineStyle(1, 0xFFFFFF, 1, LineCaps::None, LineJoints::Miter, MiterLimit, PixelHinting);
    graphics.drawRect(10, 10, 20, 20);
    for (int y = 0; y < 50; ++y)
        EXPECT_TRUE(at(20, y) == 0u || at(20, y) == 0xFFFFFFu) << y;
}

TEST_F(Drawing, RecolorsDownTheTree)
{
    const auto outer = add(make<Sprite>()), inner = box(0, 0, 0x804020, 0.5);
    outer->addChild(inner);
    // The inner node is half transparent, which must not darken its colours before they are changed. Red is doubled and
    // ends at 0xFF, green becomes 100 and then half of that, 0x32, and blue ends at 0.
    inner->colorTransform({.redMultiplier = 2, .greenMultiplier = 0, .greenOffset = 100});
    outer->colorTransform({.greenMultiplier = 0.5, .alphaMultiplier = 2, .blueOffset = -100});
    EXPECT_EQ(at(10, 10), 0xFF3200u);

    // A flat tint keeps a picture's alpha, and clear parts clear.
    const auto picture = make<Bitmap>(10, 10, true, 0x80FF8000);
    picture->fill({0, 0, 5, 10}, 0);
    const auto silhouette = make<BitmapNode>(picture);
    silhouette->x(50);
    silhouette->colorTransform({.redMultiplier = 0, .greenMultiplier = 0, .blueMultiplier = 0, .blueOffset = 255});
    stage->addChild(silhouette);
    EXPECT_EQ(at(57, 5), 0x000080u);
    EXPECT_EQ(at(52, 5), 0u);
}

// High rectangles are filled strip by strip, which must not be seen.
TEST_F(Drawing, HighRectanglesHaveNoSeams)
{
    stage->resize({200, 300});
    shape->scaleX(1.4);
    shape->scaleY(1.4);
    shape->x(3.3);
    shape->y(4.7);
    graphics.beginGradientFill(
        {.colors = {0xFF0000, 0x0000FF}, .alphas = {1, 0.3}, .ratios = {0, 255}, .box = gradientBox(60, 190, 0)});
    graphics.drawRect(0, 0, 60, 190);
    graphics.endFill();
    stage->renderFrame();
    const QImage& picture = stage->picture();
    for (int y = 10; y < 265; ++y)
        ASSERT_EQ(picture.copy(0, y, 90, 1), picture.copy(0, 9, 90, 1)) << y;
}

// A large panel is painted as a whole at first. Later its rim comes from a picture, and its middle is filled.
TEST_F(Drawing, LargePanelsLookTheSameFromTheirPicture)
{
    stage->resize({400, 300});
    const auto roundBox = [&](double margin) {
        const double left = margin, top = margin, right = 390 - margin, bottom = 280 - margin, r = 12;
        graphics.moveTo(left + r, top);
        graphics.lineTo(right - r, top);
        graphics.curveTo(right, top, right, top + r);
        graphics.lineTo(right, bottom);
        graphics.lineTo(left, bottom);
        graphics.lineTo(left, top + r);
        graphics.curveTo(left, top, left + r, top);
    };
    const std::function<void()> drawings[] = {
        [&] { graphics.beginFill(0x336699); },
        [&] { graphics.lineStyle(3, 0xFFFFFF); },
        [&] {
            graphics.lineStyle(1, 0xFFFFFF);
            graphics.moveTo(200, 0);
            graphics.lineTo(200, 280);
            graphics.beginFill(0x336699);
        },
        [&] {
            graphics.beginFill(0x336699);
            roundBox(0);
            graphics.beginFill(0xFF0000, 0.5);
            graphics.drawRect(100, 100, 50, 50);
            graphics.endFill();
            graphics.lineStyle(1, 0xFFFFFF);
        },
        // Round sides are no middle, and neither is the sharp end of a line, which is longer than the line itself.
        [&] {
            graphics.beginFill(0x336699);
            graphics.drawEllipse(0, 0, 390, 280);
            graphics.endFill();
        },
        [&] {
            graphics.lineStyle(6, 0xFFFFFF, 1, LineCaps::None, LineJoints::Miter, 10);
            graphics.moveTo(190, 0);
            graphics.lineTo(200, 60);
            graphics.lineTo(210, 0);
        },
        // The lower fill shines through the upper one.
        [&] {
            shape->colorTransform({.alphaMultiplier = 0.5});
            graphics.beginFill(0x336699);
            roundBox(0);
            graphics.beginFill(0xFFFFFF);
        },
    };
    for (const std::function<void()>& draw : drawings) {
        graphics.clear();
        draw();
        roundBox(2.5);
        graphics.endFill();
        stage->renderFrame();
        const QImage first = stage->picture().copy();
        // The picture is made once the panel has been painted alike a few times.
        for (int i = 0; i < 8; ++i) {
            stage->color(stage->color() ^ 1);
            stage->renderFrame();
        }
        int difference = 0;
        for (int y = 0; y < first.height(); ++y) {
            const uchar *const line = first.constScanLine(y), *const later = stage->picture().constScanLine(y);
            for (int i = 0; i < first.bytesPerLine(); ++i)
                difference = std::max(difference, std::abs(line[i] - later[i]));
        }
        EXPECT_LE(difference, 1) << &draw - drawings;
    }
}
