/*
 * Checks the loading circle on its own and as the icon that an element shows while it waits. The
 * first tests start and stop a circle and look at its visibility, alpha and rotation after set
 * times, with and without effects. Another lets startWaiting() choose size and place, and the last
 * one draws circles of several sizes for a picture.
 */
#include "core/ui/loading/GUILoadingCircle.h"

#include "core/storage/Settings.h"
#include "core/ui/text/GUIText.h"
#include "runtime/display/Shape.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// An element that adds nothing in build(), so its loading icon is all there is to look at.
struct GUIBox : GUIElement {
    using GUIElement::GUIElement;
    void build() override {}
};

class LoadingCircleTest : public testing::Test {
protected:
    LoadingCircleTest()
    {
        // The size comes first, since the lines are then fetched as the first child of the
        // content. If another child took that place, the rotation checks would watch the wrong
        // node.
        circle->setSize(30, 30);
        litLines = as<Shape>(circle->getContent()->childAt(0));
    }
    // The setting is static and would carry over from the fading test into those that expect the
    // circle to come and go at once.
    ~LoadingCircleTest() override { Settings::bHasEffects = false; }

    Gallery gallery;
    Ref<GUILoadingCircle> circle = make<GUILoadingCircle>(gallery.root);
    // The bright lines turn above the dim ones, which stand still.
    Ref<Shape> litLines;
};

} // namespace

TEST_F(LoadingCircleTest, TurnsWhileItIsShown)
{
    EXPECT_FALSE(circle->visible());
    circle->start();
    EXPECT_EQ(circle->getContent()->alpha(), 1);
    // Half of the time for a full turn, which the circle makes in 14 steps of about 26 degrees.
    gallery.driver.wait(0.35);
    // One step is 360 / 14, about 25.7 degrees, so the tolerance of 26 allows for one step too few
    // or too many. abs() accepts a half turn of either sign.
    EXPECT_NEAR(std::abs(litLines->rotation()), 180, 26);
    circle->stop();
    EXPECT_FALSE(circle->visible());
    const double rotation = litLines->rotation();
    gallery.driver.wait(0.35);
    EXPECT_EQ(litLines->rotation(), rotation);
}

TEST_F(LoadingCircleTest, ComesBackWhileItFades)
{
    Settings::bHasEffects = true;
    circle->start();
    gallery.driver.wait(1.5);
    circle->stop();
    gallery.driver.wait(0.5);
    // Proves that the fade is still under way, so that the next start() really interrupts it. The
    // wait after it is long enough for a leftover of the old fade to hide the circle by mistake.
    EXPECT_LT(circle->getContent()->alpha(), 1);
    circle->start();
    gallery.driver.wait(1.5);
    EXPECT_TRUE(circle->visible());
    EXPECT_EQ(circle->getContent()->alpha(), 1);
    circle->stop();
    gallery.driver.wait(1.5);
    EXPECT_FALSE(circle->visible());
}

TEST_F(LoadingCircleTest, EveryElementHasOne)
{
    constexpr double Fitting = 0;
    const auto unsized = make<GUIBox>(gallery.root);
    unsized->startWaiting(Fitting);
    EXPECT_EQ(unsized->loadingIcon()->width(), 30);
    const auto narrow = make<GUIBox>(gallery.root);
    narrow->setSize(100, 400);
    narrow->startWaiting(Fitting);
    EXPECT_EQ(narrow->loadingIcon()->width(), 20) << "a fifth of the smaller side";
    // Keeps the circle reachable after its element is gone, so that it can still be asked.
    const Ref<GUILoadingCircle> icon = narrow->loadingIcon();
    narrow->destroy();
    EXPECT_TRUE(icon->bIsDestroyed());

    const auto square = make<GUIBox>(gallery.root);
    square->setSize(100, 100);
    // An offset of 20 puts the circle 10 below the middle.
    square->startWaiting(30, 20);
    // (100 - 30) / 2 is 35 on both axes, and half of the offset makes 45 of the vertical one. A
    // new circle of 60 would stand at 20, 20 instead.
    EXPECT_EQ(square->loadingIcon()->getPosition(), QPointF(35, 45));
    square->startWaiting(60);
    EXPECT_EQ(square->loadingIcon()->getPosition(), QPointF(35, 45)) << "the element keeps its first circle";
    square->stopWaiting();
    EXPECT_FALSE(square->loadingIcon()->visible());
}

TEST(LoadingCircleGallery, Circles)
{
    Gallery gallery;
    for (const QSize size : {QSize(15, 15), QSize(30, 30), QSize(60, 60)}) {
        const auto circle =
            make<GUILoadingCircle>(gallery.place(QString::number(size.width()), size.width(), size.height()));
        circle->setSize(size.width(), size.height());
        circle->start();
    }
    const auto captioned = make<GUILoadingCircle>(gallery.place(u"with a caption"_s, 200, 80));
    captioned->styleGUILoadingCircle()->bShowLoadingText = true;
    captioned->setSize(50, 50);
    // (200 - 50) / 2 is 75, which centres the circle in its place.
    captioned->move(75, 0);
    captioned->start();
    gallery.driver.wait(0.2);
    gallery.shot(u"loading-circles"_s);
}
