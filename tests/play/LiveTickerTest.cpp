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

    // A mark on the timeline leads to its minute, and there the reader stays.
    const double end = screen->match()->log()->scrollPane()->getScrollContentY();
    driver->tap(u"ycard"_s);
    driver->wait(1);
    EXPECT_GT(screen->match()->log()->scrollPane()->getScrollContentY(), end);
    shot(u"ticker-minute"_s);
}

// Commentary is told only while the ticker is shown: what was missed meanwhile is there afterwards, and nothing stands twice.
TEST_F(LiveTickerTest, MissesNothingDuringAVisit)
{
    GUIScreenLiveticker* screen = open(match[u"match_id"_s]);
    MenuController::getInstance()->goToOpponent(
        Value::record({{u"nClubId"_s, match[u"club_2_id"_s]}, {u"nClubDb"_s, u"int"}}));
    driver->wait(31 * 60);
    MenuController::getInstance()->goBack();
    driver->wait(2);
    ASSERT_EQ(ViewManager::getInstance()->currentView()->getCurrentScreen(), screen);
    EXPECT_TRUE(driver->sees(score())) << qPrintable(score());
    const double told = screen->match()->log()->scrollPane()->getScrollHeight();
    EXPECT_EQ(open(match[u"match_id"_s])->match()->log()->scrollPane()->getScrollHeight(), told);
}

TEST_F(LiveTickerTest, ShowsTheBookedMatches)
{
    GUIScreenLiveticker* screen = open();
    const LiveTickerController& ticker = *screen->ticker();
    const qint64 selected = host.rows().row(u"match.live"_s)[u"match_id"_s].toUInt();
    EXPECT_EQ(ticker.nMatchId(), selected);
    driver->tap(u"LIVE TABLE"_s);
    driver->wait(1);
    shot(u"ticker-table"_s);
    driver->tap(u"MATCHES"_s);
    driver->wait(1);
    shot(u"ticker-matches"_s);

    // One that is booked elsewhere comes first, and is shown; it can also go.
    const Value later = host.rows().matching(u"match"_s, Value::record({{u"match_type"_s, u"league"}})).last();
    const Value booking = host.rows().add(
        u"booked_match"_s,
        Value::record({{u"match_id"_s, later[u"match_id"_s]}, {u"data_match"_s, later}, {u"v_match_time_state"_s, 50}}));
    host.gateway().push(u"booked_match"_s, booking);
    ASSERT_TRUE(driver->waitFor([&] { return ticker.nMatchId() == later[u"match_id"_s].toUInt(); }, 120));
    driver->wait(2);
    shot(u"ticker-before"_s);
    driver->tap(u"DELETE"_s);
    driver->wait(2);
    EXPECT_EQ(ticker.nMatchId(), selected);
    EXPECT_FALSE(host.rows().byId(u"booked_match"_s, booking[u"booked_match_id"_s]).isRecord());
    // Running ones stay.
    driver->tap(u"DELETE"_s);
    EXPECT_EQ(ticker.bookedMatches().size(), 3);
}

TEST_F(LiveTickerTest, GoesOnAfterAFailure)
{
    host.fail(GameHost::Fault::Refusal, u"getElement v_liveticker_match"_s);
    GUIScreenLiveticker* screen = open();
    EXPECT_EQ(screen->ticker()->nMatchId(), 0);
    host.fail(GameHost::Fault::None);
    driver->tap(u"MATCHES"_s);
    driver->wait(1);
    driver->tap(u"Harbour Rovers | Nordvik BK"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(score())) << qPrintable(score());
}

TEST_F(WideLiveTickerTest, Opens)
{
    open(match[u"match_id"_s]);
    shot(u"ticker-2400"_s);
}
