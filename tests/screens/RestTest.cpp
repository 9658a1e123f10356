#include "elements/menu/GUIMenu.h"
#include "frame/quests/GUIQuestQueue.h"
#include "play/Play.h"
#include "runtime/display/Painter.h"
#include "runtime/time/Wakings.h"
#include "runtime/window/Application.h"

// A screen on which nothing happens costs next to nothing, whatever the player's phone: it is drawn again from kept
// pictures, and the client sleeps.
namespace {

struct RestTest : Play {
    // Paints the whole screen, and returns how much of it was painted anew.
    static int paintAll()
    {
        Stage* const stage = Stage::getInstance();
        const int before = Painter::numPaintedAnew();
        // Another colour of the stage has everything drawn again.
        stage->color(stage->color() ^ 1);
        stage->renderFrame();
        return Painter::numPaintedAnew() - before;
    }
    // Returns how much is painted anew, however often the screen was painted before.
    static int paintedAnew()
    {
        // Lets all pictures be kept first. A drawing is kept when it has been painted alike a few times.
        for (int i = 0; i < 8; ++i)
            paintAll();
        return paintAll();
    }
    // Hides the menu and the quests. They move to show a beginner his way, and would keep the client awake.
    void hideGuides()
    {
        for (const Ref<GUIMenu>& menu : parts<GUIMenu>())
            _guides.emplace_back(menu);
        for (const Ref<GUIQuestQueue>& quests : parts<GUIQuestQueue>())
            _guides.emplace_back(quests);
        for (const Ref<Node>& guide : _guides)
            guide->visible(false);
    }
    void showGuides()
    {
        for (const Ref<Node>& guide : std::exchange(_guides, {}))
            guide->visible(true);
    }
    double wakingsInASecond()
    {
        constexpr double Seconds = 4;
        const int before = numWakings();
        driver->wait(Seconds);
        return (numWakings() - before) / Seconds;
    }

private:
    std::vector<Ref<Node>> _guides;
};

} // namespace

TEST_F(RestTest, EachScreenIsKeptAndSleeps)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    // The first open() logs the player in.
    for (const UtilsViewScreen::Entry& view : UtilsViewScreen::getViews()) {
        for (const ScreenClass& screen : view.screens) {
            SCOPED_TRACE(UtilsViewScreen::getContext(screen).toStdString());
            open(screen);
            for (const QSize& phone : {QSize(2400, 1080), QSize(2560, 1600), QSize(1280, 720)}) {
                driver->resize(phone);
                driver->wait(0.1);
                EXPECT_EQ(paintedAnew(), 0) << phone.width() << " x " << phone.height();
            }
            hideGuides();
            // By then the lists have made their next rows ready.
            driver->wait(3);
            // Clocks and countdowns may go on. If the screen were drawn all the time, there would be 30 frames a
            // second.
            EXPECT_LT(wakingsInASecond(), 15);
            showGuides();
        }
    }
}

TEST_F(RestTest, SuspendedClientsGiveTheirPicturesBack)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_EQ(paintedAnew(), 0);
    Application::getInstance()->state(Qt::ApplicationSuspended);
    EXPECT_GT(paintAll(), 0);
    EXPECT_EQ(paintedAnew(), 0);
}
