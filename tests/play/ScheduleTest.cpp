#include "controller/MenuController.h"
#include "controls/GUIIconButtons.h"
#include "datas/DataMatch.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"
#include "play/Play.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"

namespace {

class ScheduleTest : public Play {
protected:
    explicit ScheduleTest(const QSize& size = {1024, 768}) : Play(size) {}

    void openAt(const QString& row)
    {
        open<GUIScreenSchedule>(Value::record({{u"match_id"_s, host.rows().row(row)[u"match_id"_s]}}));
        driver->wait(2);
    }
    void tap(const QString& text)
    {
        driver->tap(text);
        driver->wait(1);
    }
};

class WideScheduleTest : public ScheduleTest {
protected:
    WideScheduleTest() : ScheduleTest({2400, 1080}) {}
};

} // namespace

TEST_F(ScheduleTest, ReportsAMatch)
{
    openAt(u"match.last"_s);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
    shot(u"schedule"_s);
    driver->swipe(u"Full time"_s, -1);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"Corners"_s));
    shot(u"schedule-statistics"_s);
    tap(u"LINE-UP"_s);
    tap(u"Grades"_s);
    tap(u"Control"_s);
    shot(u"schedule-lineup-figures"_s);
    // The guests' side shows the same things, and the rest of each share.
    const Value match = host.rows().row(u"match.last"_s);
    EXPECT_TRUE(driver->sees(QString::number(100 - match[u"spqr_9"_s].toInt()) + u'%'));
    tap(u"Real Costaluna"_s);
    EXPECT_TRUE(driver->sees(match[u"spqr_9"_s].toText() + u'%'));
}

TEST_F(ScheduleTest, LeadsToWhatLiesAhead)
{
    openAt(u"match.next"_s);
    EXPECT_TRUE(driver->sees(u"Your team plays with:"_s));
    shot(u"schedule-next"_s);
    driver->swipe(u"Your team plays with:"_s, -1);
    driver->wait(1);
    shot(u"schedule-opponent"_s);

    // The youth plays on the same day, a little earlier.
    driver->tap(parts<GUIContextButton>().front().get());
    driver->wait(1);
    shot(u"schedule-filter"_s);
    for (const QString& kind : {u"Main matches"_s, u"Youth"_s, u"SHOW"_s})
        tap(kind);
    shot(u"schedule-youth"_s);
    EXPECT_TRUE(driver->sees(u"YOUTH MATCH"_s));
    tap(u"LINE-UP"_s);
    shot(u"schedule-youth-lineup"_s);
}

// Nothing stays blocked, and the next match is shown.
TEST_F(ScheduleTest, GoesOnAfterAFailure)
{
    host.fail(GameHost::Fault::Refusal, u"getElement v_match_report"_s);
    openAt(u"match.last"_s);
    EXPECT_FALSE(driver->sees(u"Full time"_s));
    host.fail(GameHost::Fault::None);
    tap(u"AC Montefiore 1911"_s);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
}

// A visitor's bookings stand in his live ticker.
TEST_F(ScheduleTest, BooksAnotherClubsMatch)
{
    open<GUIScreenSchedule>();
    MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, 7012}, {u"nClubDb"_s, u"int"}}), true,
                                                UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentGames"_s));
    driver->wait(3);
    shot(u"schedule-visit"_s);
}

TEST_F(WideScheduleTest, Opens)
{
    openAt(u"match.next"_s);
    shot(u"schedule-2400"_s);
    tap(u"LINE-UP"_s);
    tap(u"Coach"_s);
    shot(u"schedule-lineup-2400"_s);
}
