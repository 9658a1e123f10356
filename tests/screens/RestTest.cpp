#include "play/Play.h"
#include "runtime/time/Wakings.h"

// A screen on which nothing happens costs next to nothing, whatever the player's phone: it is drawn again from kept pictures, and
// the client sleeps.
namespace {

struct RestTest : Play {
    // However often the screen was painted before.
    static int paintedAnew()
    {
        Stage* const stage = Stage::getInstance();
        const Rgb color = stage->color();
        // The first time shows what is there, the second one keeps it.
        for (const Rgb other : {1, 0, 1, 0}) {
            stage->color(color ^ other);
            stage->renderFrame();
        }
        return stage->numPaintedAnew();
    }
    double wakingsInASecond()
    {
        constexpr double Seconds = 4;
        const int before = numWakings();
        driver->wait(Seconds);
        return (numWakings() - before) / Seconds;
    }
};

} // namespace

TEST_F(RestTest, EachScreenIsKeptAndSleeps)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    for (const UtilsViewScreen::Entry& view : UtilsViewScreen::getViews()) {
        for (const ScreenClass& screen : view.screens) {
            SCOPED_TRACE(UtilsViewScreen::getContext(screen).toStdString());
            open(screen);
            for (const QSize& phone : {QSize(2400, 1080), QSize(2560, 1600), QSize(1280, 720)}) {
                driver->resize(phone);
                driver->wait(0.1);
                EXPECT_EQ(paintedAnew(), 0) << phone.width() << " x " << phone.height();
            }
            driver->wait(3);
            EXPECT_LT(wakingsInASecond(), 10);
        }
    }
}
