#include "StageFixture.h"

#include "runtime/display/BitmapNode.h"
#include "runtime/display/Pixels.h"
#include "runtime/display/Shape.h"

#include <QPainter>

namespace {

struct Effects : StageFixture {
    Effects() { stage->color(0xFFFFFF); }

    // The colours in the middle of the box, in its corner at the top left, and beyond the one at its lower right.
    struct Look {
        Rgb middle;
        Rgb edge;
        Rgb shadow;
        bool operator==(const Look&) const = default;
    };
    Look lookWith(const Filter& filter)
    {
        node->filters({filter});
        const Look look = {at(60, 40), at(51, 31), at(72, 52)};
        node->filters({});
        return look;
    }

    // A box is 20 pixels wide and high.
    Ref<Sprite> node = add(box(50, 30, 0xFF0000));
};

std::ostream& operator<<(std::ostream& out, const Effects::Look& look)
{
    return out << std::hex << look.middle << " " << look.edge << " " << look.shadow;
}

constexpr Rgb Red = 0xFF0000, White = 0xFFFFFF, Blue = 0x0000FF;

} // namespace

TEST_F(Effects, ShadowsFallWhereTheyShould)
{
    // The shadow falls 4 pixels to the right and down. Without blur each pixel has one plain colour.
    DropShadowFilter shadow = {.distance = std::sqrt(32), .color = Blue, .blurX = 0, .blurY = 0};
    EXPECT_EQ(lookWith(shadow), (Effects::Look{Red, Red, Blue}));
    shadow.hideObject = true;
    EXPECT_EQ(lookWith(shadow), (Effects::Look{Blue, White, Blue}));
    shadow.knockout = true;
    EXPECT_EQ(lookWith(shadow), (Effects::Look{White, White, Blue}));
    shadow.inner = true;
    EXPECT_EQ(lookWith(shadow), (Effects::Look{White, Blue, White}));
    shadow.knockout = shadow.hideObject = false;
    EXPECT_EQ(lookWith(shadow), (Effects::Look{Red, Blue, White}));
}

TEST_F(Effects, BlursSpreadEvenlyAndKeepMeasures)
{
    node->filters({BlurFilter{8, 8, 2}});
    const Rgb left = at(48, 40), right = at(71, 40), above = at(60, 28);
    EXPECT_NE(left, White);
    EXPECT_EQ(left, right);
    EXPECT_EQ(left, above);
    EXPECT_EQ(at(60, 40), Red);
    EXPECT_EQ(node->width(), 20);
    EXPECT_EQ(at(38, 40), White);

    node->filters({GlowFilter{.color = Blue, .blurX = 8, .blurY = 8}});
    EXPECT_EQ(at(52, 32), Red);
    EXPECT_NE(at(48, 40), White);
    node->filters({ColorMatrixFilter::saturation(0)});
    const Rgb grey = at(60, 40);
    EXPECT_EQ(grey & 0xFF, grey >> 16);
    // Red has 31 per cent of the brightness of white.
    EXPECT_NEAR(int(grey & 0xFF), 79, 1);
}

// Of a large panel only the corners are blurred, and the strips between them are repeated.
TEST_F(Effects, LargePanelsCastTheShadowOfSmallOnes)
{
    const auto castBy = [](int w, int h) {
        QImage panel(w + 80, h + 80, QImage::Format_ARGB32_Premultiplied);
        panel.fill(0);
        QPainter painter(&panel);
        painter.setBrush(Qt::red);
        painter.drawRoundedRect(40, 40, w, h, 8, 8);
        painter.end();
        return filtered(panel, DropShadowFilter{.distance = 5, .angle = 60, .blurX = 9, .blurY = 6, .quality = 2}, {});
    };
    // Each picture is 80 pixels larger than its panel. Its corners, 70 pixels wide and high, hold all that is round and
    // all that is blurred there. Between them each piece of an edge is like the next.
    const QImage small = castBy(60, 60), large = castBy(400, 300);
    EXPECT_EQ(large.copy(0, 0, 70, 70), small.copy(0, 0, 70, 70));
    EXPECT_EQ(large.copy(410, 310, 70, 70), small.copy(70, 70, 70, 70));
    EXPECT_EQ(large.copy(70, 0, 50, 70), large.copy(360, 0, 50, 70));
    EXPECT_EQ(large.copy(0, 70, 70, 50), large.copy(0, 260, 70, 50));
}

TEST_F(Effects, PanelsLieOnTheirShadow)
{
    const auto panel = add(make<Sprite>());
    panel->graphics().beginFill(Red);
    panel->graphics().drawEllipse(0, 0, 60, 60);
    panel->x(90);
    panel->y(10);
    panel->filters({DropShadowFilter{.distance = 3, .angle = 90, .alpha = 0.5, .blurX = 8, .blurY = 8, .quality = 2}});
    // cacheAsBitmap() draws the panel as one picture, which casts its shadow as a whole. Without it only the rim of the
    // shadow may be made, which is quicker. Both must look the same.
    const auto looksLikeOnePicture = [&] {
        stage->renderFrame();
        const QImage onShadow = stage->picture();
        panel->cacheAsBitmap(true);
        stage->renderFrame();
        const bool isSame = stage->picture() == onShadow;
        panel->cacheAsBitmap(false);
        return isSame;
    };
    EXPECT_TRUE(looksLikeOnePicture());
    panel->x(20);
    EXPECT_TRUE(looksLikeOnePicture());
    panel->filters({GlowFilter{.color = Blue}});
    EXPECT_TRUE(looksLikeOnePicture());
    panel->graphics().drawRect(0, 0, 60, 60);
    EXPECT_TRUE(looksLikeOnePicture());
    // Here the content lies beside the panel's own drawing, and has a shadow too.
    const auto content = box(70, 20, 0x00FF00);
    panel->addChild(content);
    EXPECT_TRUE(looksLikeOnePicture());
    EXPECT_EQ(at(95, 35), 0x00FF00u);
}

TEST_F(Effects, BlendsWithWhatLiesBelow)
{
    const auto group = add(make<Sprite>()), paper = box(100, 30, Red), hole = box(105, 35, 0);
    group->addChild(paper);
    group->addChild(hole);
    hole->scaleX(0.5);
    hole->blendMode(BlendMode::Erase);
    // Only what lies in the same picture is wiped out.
    group->cacheAsBitmap(true);
    EXPECT_EQ(at(110, 40), White);
    EXPECT_EQ(at(102, 32), Red);

    hole->blendMode(BlendMode::Multiply);
    EXPECT_EQ(at(110, 40), 0u);
    hole->blendMode(BlendMode::Overlay);
    EXPECT_EQ(at(110, 40), Red);
}

TEST_F(Effects, MasksCountTheirAlphaOnlyWhenBothAreCached)
{
    const auto mask = make<Shape>();
    mask->x(50);
    mask->y(30);
    mask->graphics().beginGradientFill(
        {.colors = {0, 0}, .alphas = {0, 1}, .ratios = {0, 255}, .box = gradientBox(20, 20)});
    mask->graphics().drawRect(0, 0, 20, 10);
    stage->addChild(mask);
    node->mask(mask);
    EXPECT_EQ(at(51, 35), Red);
    EXPECT_EQ(at(51, 45), White);

    node->cacheAsBitmap(true);
    EXPECT_EQ(at(51, 35), Red);
    mask->cacheAsBitmap(true);
    // On the left the mask lets less of the box through. The white stage that is seen there has blue, the red box none.
    EXPECT_GT(at(51, 35) & 0xFF, 200u);
    EXPECT_LT(at(68, 35) & 0xFF, 40u);
    EXPECT_EQ(at(60, 45), White);
}

TEST_F(Effects, CachedPicturesRenewThemselves)
{
    const auto picture = make<Bitmap>(10, 10, false, 0xFF00FF00);
    const auto row = add(make<Sprite>()), cell = make<Sprite>();
    row->cacheAsBitmap(true);
    row->addChild(cell);
    cell->addChild(make<BitmapNode>(picture));
    EXPECT_EQ(at(5, 5), 0x00FF00u);
    picture->fill({0, 0, 10, 10}, 0xFF0000FF);
    EXPECT_EQ(at(5, 5), Blue);
    row->x(20);
    EXPECT_EQ(at(5, 5), White);
    EXPECT_EQ(at(25, 5), Blue);
    cell->visible(false);
    EXPECT_EQ(at(25, 5), White);
}

TEST_F(Effects, WhoLooksAlikeSharesAPictureUntilOneChanges)
{
    const auto disc = [&](double x, Rgb color) {
        const auto sprite = add(make<Sprite>());
        sprite->x(x);
        sprite->graphics().beginFill(color);
        sprite->graphics().drawCircle(10, 10, 10);
        sprite->graphics().endFill();
        return sprite;
    };
    const auto first = disc(0, Blue), second = disc(40, Blue), third = disc(80, 0x00FF00);
    for (int frame = 0; frame < 3; ++frame) {
        // Another colour of the stage lets everything be drawn again.
        stage->color(stage->color() ^ 1);
        EXPECT_EQ(at(10, 10), Blue);
        EXPECT_EQ(at(50, 10), Blue);
        EXPECT_EQ(at(90, 10), 0x00FF00u);
    }
    second->colorTransform({.blueMultiplier = 0});
    EXPECT_EQ(at(10, 10), Blue);
    EXPECT_EQ(at(50, 10), 0u);
    first->graphics().beginFill(0x00FF00);
    first->graphics().drawCircle(10, 10, 10);
    EXPECT_EQ(at(10, 10), 0x00FF00u);
    second->colorTransform({});
    EXPECT_EQ(at(50, 10), Blue);

    // The same with filters. "lit" has no strength, so only "grey" is seen.
    const GlowFilter lit = {.color = White, .blurX = 0, .blurY = 0, .strength = 0, .inner = true};
    const ColorMatrixFilter grey = ColorMatrixFilter::saturation(0);
    const auto fourth = disc(120, Blue);
    second->filters({lit, grey});
    fourth->filters({lit, grey});
    const Rgb nGrey = at(50, 10);
    EXPECT_NE(nGrey, Blue);
    EXPECT_EQ(at(130, 10), nGrey);
    fourth->filters({lit, lit});
    EXPECT_EQ(at(130, 10), Blue);
    EXPECT_EQ(at(50, 10), nGrey);
}
