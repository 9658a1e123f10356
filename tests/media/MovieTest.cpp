#include "runtime/base/Single.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/media/Movie.h"
#include "runtime/media/PictureLoader.h"
#include "runtime/time/Clock.h"
#include "runtime/time/Tween.h"

#include <QDir>

#include <gtest/gtest.h>

namespace {

// Makes a movie, which is what the client makes of an SVG file.
Ref<Movie> movie(const QByteArray& content, const QByteArray& attributes = "width='100' height='50'")
{
    QString error;
    const Ref<Node> picture = pictureFrom("<svg " + attributes + ">" + content + "</svg>", &error);
    EXPECT_EQ(error, QString());
    return as<Movie>(picture);
}

quint32 pixelOf(const Node* node, int x, int y, double scale = 1)
{
    const auto bitmap = make<Bitmap>(int(200 * scale), int(200 * scale));
    bitmap->draw(node, QTransform::fromScale(scale, scale));
    return bitmap->pixel(int(x * scale), int(y * scale));
}

struct Frames : testing::Test {
    void TearDown() override { endSingles(); }

    void pass(double milliseconds)
    {
        clock.advance(milliseconds);
        stage->renderFrame();
    }

    ManualClock clock;
    Ref<Stage> stage = Stage::getInstance();
    static constexpr double Frame = 1000.0 / 30;
};

} // namespace

TEST(Movie, NamedGroupsAreItsChildren)
{
    const Ref<Movie> card = movie(R"svg(
        <defs><g id="unused"/></defs>
        <rect width="100" height="50" fill="#0000FF"/>
        <g transform="translate(10 0)"><g id="body" transform="translate(10 5) scale(2)">
            <rect width="10" height="10" fill="#FF0000"/>
            <g id="inner" display="none"><rect x="1" width="2" height="2"/></g>
        </g></g>
        <rect x="30" y="0" width="10" height="50" fill="#00FF00"/>
        <g id="title" opacity="0.5"/>)svg");
    ASSERT_EQ(card->numChildren(), 2);
    Node* body = card->childAt(0);
    EXPECT_EQ(body->name(), u"body"_s);
    EXPECT_EQ(QPointF(body->x(), body->y()), QPointF(20, 5));
    EXPECT_EQ(body->width(), 20);
    EXPECT_EQ(card->childAt(1)->alpha(), 0.5);
    ASSERT_TRUE(card->descendantByName(u"inner"_s));
    EXPECT_FALSE(card->descendantByName(u"inner"_s)->visible());
    EXPECT_FALSE(card->descendantByName(u"unused"_s));

    // All is drawn in the order of the file, below what the game puts on top.
    EXPECT_EQ(pixelOf(card, 25, 10), 0xFFFF0000u);
    EXPECT_EQ(pixelOf(card, 35, 10), 0xFF00FF00u);
    const auto cover = make<Shape>();
    cover->graphics().beginFill(0xFFFF00);
    cover->graphics().drawRect(0, 0, 300, 50);
    card->addChild(cover);
    EXPECT_EQ(pixelOf(card, 35, 10), 0xFFFFFF00u);
    EXPECT_EQ(card->width(), 100);
}

TEST(Movie, IsAsLargeAsItsFileDeclares)
{
    const QByteArray ink = "<rect x='10' y='10' width='500' height='5'/>";
    EXPECT_EQ(movie(ink)->bounds(), QRectF(0, 0, 100, 50));
    EXPECT_EQ(movie(ink, "viewBox='0 0 24 12'")->drawnSize(), QSizeF(24, 12));
    EXPECT_EQ(movie(ink, "width='48px' viewBox='0 0 24 12'")->drawnSize(), QSizeF(48, 24));
    EXPECT_EQ(movie(ink, "width='100%' height='100%' viewBox='0 0 24 12'")->drawnSize(), QSizeF(24, 12));
    // The drawing lies in the middle of a box of another shape.
    const Ref<Movie> wide = movie("<rect width='10' height='10'/>", "width='40' height='20' viewBox='0 0 10 10'");
    EXPECT_EQ(pixelOf(wide, 5, 10), 0u);
    EXPECT_EQ(pixelOf(wide, 20, 10), 0xFF000000u);
}

TEST(Movie, TakesTintsAtAnyScale)
{
    const Ref<Movie> shirt = movie(R"svg(
        <linearGradient id="shade"><stop stop-color="white"/><stop offset="1" stop-color="black"/></linearGradient>
        <rect width="100" height="25" fill="url(#shade)"/>
        <g id="c1"><path d="M0 25h100v25H0z" fill="none" stroke="green" stroke-width="10"/></g>)svg");
    // Tints the frame in the lower half. The shade above it stays: white at the left, black at the right.
    shirt->descendantByName(u"c1"_s)->colorTransform(tint(0x3569AC));
    for (const double scale : {0.5, 3.0}) {
        EXPECT_EQ(pixelOf(shirt, 50, 50, scale), 0xFF3569ACu);
        EXPECT_EQ(pixelOf(shirt, 50, 38, scale), 0u);
        EXPECT_GT(pixelOf(shirt, 10, 10, scale), pixelOf(shirt, 90, 10, scale));
    }
    // A tint of the whole movie covers the shade.
    shirt->colorTransform(tint(0xFF0000));
    const auto holder = make<Sprite>();
    holder->addChild(shirt);
    EXPECT_EQ(pixelOf(holder, 10, 10), 0xFFFF0000u);
    EXPECT_EQ(pixelOf(holder, 90, 10), 0xFFFF0000u);
}

TEST(Movie, IsHitWhereItDraws)
{
    const Ref<Movie> ring = movie(R"svg(
        <clipPath id="left"><rect width="50" height="50"/></clipPath>
        <circle cx="50" cy="25" r="20" fill="none" stroke="red" stroke-width="4" clip-path="url(#left)"/>
        <rect x="80" width="20" height="50" fill-opacity="0"/>)svg");
    constexpr bool ByOutline = true;
    EXPECT_TRUE(ring->hitTestPoint({30, 25}, ByOutline));
    // The hole of the ring, and its right half, which is cut off.
    EXPECT_FALSE(ring->hitTestPoint({50, 25}, ByOutline));
    EXPECT_FALSE(ring->hitTestPoint({70, 25}, ByOutline));
    // An area that is filled, though nobody sees it.
    EXPECT_TRUE(ring->hitTestPoint({90, 25}, ByOutline));
}

TEST_F(Frames, EveryClipPlaysByElapsedTime)
{
    const Ref<Movie> scene = movie(R"svg(
        <g id="coin"><g id="frame-1"/><g id="frame-2"/><g id="frame-4"/></g>
        <g id="fire" data-loop="false"><g id="frame-1"/><g id="frame-2"/><g id="frame-3"/></g>
        <g id="still"/>)svg");
    auto* const coin = as<Movie>(scene->childAt(0));
    auto* const fire = as<Movie>(scene->childAt(1));
    EXPECT_EQ(scene->numFrames(), 1);
    EXPECT_EQ(coin->numFrames(), 4);
    EXPECT_EQ(coin->frame(), 1);

    pass(Frame);
    EXPECT_EQ(coin->frame(), 2);
    EXPECT_TRUE(coin->childAt(1)->visible());
    EXPECT_FALSE(coin->childAt(0)->visible());
    pass(Frame);
    // A frame is shown until the next one's time.
    EXPECT_EQ(coin->frame(), 3);
    EXPECT_TRUE(coin->childAt(1)->visible());
    EXPECT_EQ(fire->frame(), 3);
    EXPECT_FALSE(fire->isPlaying());

    // However late, the last frame is never left out.
    pass(100 * Frame);
    EXPECT_EQ(coin->frame(), 4);
    pass(Frame);
    EXPECT_EQ(coin->frame(), 1);
    EXPECT_EQ(fire->frame(), 3);

    // A clip that is set to a frame stands there until play(). For a number past its end it is the last frame.
    fire->frame(1);
    coin->frame(9);
    pass(2 * Frame);
    EXPECT_EQ(fire->frame(), 1);
    EXPECT_EQ(coin->frame(), 4);
    fire->play();
    pass(Frame);
    EXPECT_EQ(fire->frame(), 2);

    tween(coin, 0, {TweenTo::property(&Movie::frame, &Movie::frame, 3)});
    EXPECT_EQ(coin->frame(), 3);
}

// Draws a picture with parts of all kinds, for developers to look at: build/shots/movie.png
TEST(Movie, LooksRight)
{
    const Ref<Movie> card = movie(R"svg(
        <linearGradient id="sky" x2="0" y2="1">
            <stop stop-color="#4af"/><stop offset=".5" stop-color="#def"/>
            <stop offset=".5" stop-color="#282"/><stop offset="1" stop-color="#8c4"/>
        </linearGradient>
        <radialGradient id="ball" fx=".3" fy=".3"><stop stop-color="white"/><stop offset="1" stop-color="#666"/></radialGradient>
        <clipPath id="round"><rect x="10" y="30" width="100" height="80" rx="15"/></clipPath>
        <g id="color"><rect x="1" y="1" width="118" height="158" rx="10" fill="#777" stroke="black" stroke-width="2"/></g>
        <g id="motif" clip-path="url(#round)">
            <rect y="30" width="120" height="90" fill="url(#sky)"/>
            <path d="M10,100q25,-30 50,0t50,0" fill="none" stroke="#fff" stroke-width="4" stroke-dasharray="8 5" stroke-linecap="round"/>
            <circle transform="translate(60 65) scale(1.5 1)" r="15" fill="url(#ball)" stroke="navy" stroke-width="3"/>
        </g>
        <path fill="gold" d="M95 10a8 8 0 1 1-1 0z"/>
        <text x="60" y="140" text-anchor="middle" font-size="16" font-weight="bold" fill="white">Keeper</text>)svg",
                                  "width='120' height='160'");

    const auto sheet = make<Bitmap>(980, 490, false, 0xFF404040);
    double x = 5;
    for (const double scale : {1.0, 3.0}) {
        for (const ColorTransform& color : {ColorTransform(), tint(0x3569AC, 0.6)}) {
            card->colorTransform(color);
            const auto holder = make<Sprite>();
            holder->addChild(card);
            sheet->draw(holder, QTransform(scale, 0, 0, scale, x, 5));
            x += 122 * scale;
        }
    }
    const QString folder = qEnvironmentVariable("KQ_SHOTS");
    ASSERT_TRUE(folder.isEmpty() || (QDir().mkpath(folder) && sheet->image().save(folder + u"/movie.png"_s)));
}
