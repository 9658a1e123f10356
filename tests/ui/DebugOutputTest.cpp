#include "core/debugging/GUIDebugOutput.h"
#include "look/background/GameBackground.h"
#include "ui/Gallery.h"

#include <QClipboard>
#include <QGuiApplication>

#include <gtest/gtest.h>

TEST(DebugOutputTest, OpensAndClosesByATapOnAnInvisibleSpot)
{
    // A point in the invisible spot.
    constexpr QPointF HotSpot(530, 80);
    Gallery gallery;
    make<GameBackground>(gallery.root);
    GUIDebugOutput::addOutput(u"first"_s);
    // This output takes the place of all before it.
    GUIDebugOutput::addOutput(u"Maintenance is over"_s, true);
    for (int i = 1; i <= 3; ++i)
        GUIDebugOutput::addOutput(u"PreloadObserver: Progress %1/3"_s.arg(i));
    EXPECT_FALSE(gallery.driver.sees(u"Copy"_s));
    gallery.driver.tap(HotSpot);
    gallery.driver.shot(u"debug output"_s);
    gallery.driver.tap(u"Copy"_s);
    const QString sCopy = QGuiApplication::clipboard()->text();
    EXPECT_TRUE(sCopy.startsWith(u"\n["_s) && sCopy.endsWith(u"]\nPreloadObserver: Progress 3/3"_s))
        << qPrintable(sCopy);
    EXPECT_FALSE(sCopy.contains(u"first"_s));
    gallery.driver.tap(HotSpot);
    EXPECT_FALSE(gallery.driver.sees(u"Copy"_s));

    // A destroyed panel stays away, and drops what it is told later.
    GUIDebugOutput::getInstance()->destroy();
    GUIDebugOutput::addOutput(u"late"_s);
    gallery.driver.tap(HotSpot);
    EXPECT_FALSE(gallery.driver.sees(u"Copy"_s));
}

TEST(BackgroundTest, FillsScreensOfAnyShapeAndHasALightBandDuringTheGame)
{
    Gallery gallery;
    // The design stage in the middle of a wide screen.
    gallery.root->scaleX(0.5);
    gallery.root->scaleY(0.5);
    gallery.root->x(256);
    const auto background = make<GameBackground>(gallery.root);
    const auto lightness = [&](double x, double y) { return qGray(gallery.pixel(background, x, y)); };
    const auto edges = [&] { return std::array{lightness(10, 10), lightness(10, 760), lightness(-10, 700)}; };
    const int nBefore = lightness(10, 700);
    const auto nBeforeAtEdges = edges();
    // The picture goes on beyond the design stage, here below it and to the left: there it has more than one colour.
    EXPECT_NE(gallery.pixel(background, -500, 1000), gallery.pixel(background, -500, 1120));

    background->setOverlay(true);
    EXPECT_GT(lightness(10, 700), nBefore);
    // The picture keeps its own colours above, below and beside the band.
    EXPECT_EQ(edges(), nBeforeAtEdges);
    gallery.driver.shot(u"background"_s);
    background->setOverlay(false);
    EXPECT_EQ(lightness(10, 700), nBefore);
}
