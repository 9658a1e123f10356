#include "controller/MenuController.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/container/GUITabSheet.h"
#include "core/ui/container/GUIVerticalScrollPane.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/GUIScrollBar.h"
#include "datas/DataMatch.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"
#include "play/Play.h"
#include "views/games/screens/liveticker/GUILiveTickerContainer.h"
#include "views/games/screens/liveticker/GUILiveTickerLog.h"
#include "views/games/screens/liveticker/GUILivetickerInfoContainer.h"
#include "views/games/screens/liveticker/GUIScreenLiveticker.h"
#include "views/games/screens/liveticker/LiveTickerController.h"

namespace {

class LiveTickerTest : public Play {
protected:
    // The own match is in its 76th minute.
    explicit LiveTickerTest(const QSize& size = {1024, 768}) : Play(size), match(host.rows().row(u"match.next"_s))
    {
        host.world().matches().kickOff(match, 91);
        start();
        arrivesAt(u"login"_s);
        logIn();
    }
    GUIScreenLiveticker* open(const Value& data = {})
    {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"liveticker"_s), data);
        driver->wait(3);
        return as<GUIScreenLiveticker>(ViewManager::getInstance()->currentView()->getCurrentScreen());
    }
    QString score()
    {
        const Value goals = match[u"v_live_goals"_s];
        return goals.at(0).toText() + u" : "_s + goals.at(1).toText();
    }

    Value match;
};

class WideLiveTickerTest : public LiveTickerTest {
protected:
    WideLiveTickerTest() : LiveTickerTest({2400, 1080}) {}
};

} // namespace

TEST_F(LiveTickerTest, FollowsTheOwnMatchToItsEnd)
{
    GUIScreenLiveticker* screen = open(match[u"match_id"_s]);
    EXPECT_TRUE(driver->sees(score())) << qPrintable(score());
    shot(u"ticker"_s);
    driver->wait(31 * 60);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
    EXPECT_TRUE(driver->sees(score())) << qPrintable(score());
    EXPECT_EQ(screen->match()->log()->scrollPane()->scrollBar()->nScrollPosition(), 1);
    shot(u"ticker-end"_s);
}

TEST_F(LiveTickerTest, ShowsAnotherBookedMatch)
{
    GUIScreenLiveticker* screen = open();
    shot(u"ticker-booked"_s);
    driver->tap(u"LIVE TABLE"_s);
    driver->wait(1);
    shot(u"ticker-table"_s);
    driver->tap(u"MATCHES"_s);
    driver->wait(1);
    shot(u"ticker-matches"_s);
    EXPECT_TRUE(screen->ticker()->dataTickerMatch());
}

TEST_F(WideLiveTickerTest, Opens)
{
    open(match[u"match_id"_s]);
    shot(u"ticker-2400"_s);
}
