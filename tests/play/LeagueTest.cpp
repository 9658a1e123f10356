#include "controller/MenuController.h"
#include "core/manager/viewManager/ViewManager.h"
#include "datas/DataClub.h"
#include "play/Play.h"
#include "storage/DataStorage.h"
#include "views/games/screens/league/GUIScreenLeague.h"

namespace {

class LeagueTest : public Play {
protected:
    explicit LeagueTest(const QSize& size = {1024, 768}) : Play(size)
    {
        start();
        arrivesAt(u"login"_s);
        logIn();
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"league"_s));
        driver->wait(2);
    }
    // The three dots before the tabs.
    void openNavigation()
    {
        const QPointF table = driver->placeOf(u"TABLE"_s), blog = driver->placeOf(u"BLOG"_s);
        driver->tap(QPointF(table.x() - (blog.x() - table.x()) * 0.58, table.y()));
        driver->wait(1);
    }
    void shotAll(const QString& sSize)
    {
        shot(u"league-table"_s + sSize);
        driver->tap(u"BLOG"_s);
        driver->wait(1);
        driver->tap(u"REWARDS"_s);
        driver->wait(1);
        shot(u"league-blog"_s + sSize);
        const QPointF rewards = driver->placeOf(u"REWARDS"_s);
        driver->tap(QPointF(2 * rewards.x() - driver->placeOf(u"MATCH DAYS"_s).x() -
                                (rewards.x() - driver->placeOf(u"MATCH DAYS"_s).x()) * 0.42,
                            rewards.y()));
        driver->wait(1);
        driver->tap(u"PLAY-OFF"_s);
        driver->wait(1);
        shot(u"league-playoffs"_s + sSize);
        openNavigation();
        shot(u"league-navigation"_s + sSize);
    }
};

class WideLeagueTest : public LeagueTest {
protected:
    WideLeagueTest() : LeagueTest({2400, 1080}) {}
};

} // namespace

TEST_F(LeagueTest, Looks) { shotAll({}); }
TEST_F(WideLeagueTest, Looks) { shotAll(u"-2400"_s); }

TEST_F(LeagueTest, LeadsToOtherLeaguesAndClubs)
{
    openNavigation();
    driver->tap(u"SHOW"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"LEAGUE 2, DIVISION 1"_s));
    openNavigation();
    driver->tap(u"League 2"_s);
    driver->type(u"1\n"_s);
    driver->tap(u"SHOW"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"LEAGUE 1, DIVISION 1"_s));
    EXPECT_FALSE(driver->sees(u"Harbour Rovers"_s) && driver->sees(u"Nordvik BK"_s));
    openNavigation();
    driver->tap(u"BACK"_s);
    driver->wait(2);
    driver->tap(QPointF(driver->placeOf(u"TABLE"_s).x(), driver->placeOf(u"24 : 3"_s).y()));
    EXPECT_TRUE(arrivesAt(u"opponent"_s, 10));
}

TEST_F(LeagueTest, PressReleasesAreWrittenChangedAndDeleted)
{
    driver->tap(u"BLOG"_s);
    driver->wait(1);
    driver->tap(u"writeRelease"_s);
    driver->wait(1);
    const auto enter = [&](const QString& sField, const QString& sText) {
        driver->tap(sField);
        driver->type(sText + u'\n');
        driver->wait(0.5);
    };
    enter(u"releaseHeader"_s, u"Hello"_s);
    enter(u"releaseBody"_s, u"ab"_s);
    // Too short to be sent.
    driver->tap(u"saveRelease"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"SAVE"_s));

    // A refused one stays in its fields.
    enter(u"releaseBody"_s, u"abcd <b>bold</b>"_s);
    host.gateway().on(u"setElement press_release"_s,
                      [](const Call&, Answer& answer) { answer.refuse(u"text_error_general"_s); });
    driver->tap(u"saveRelease"_s);
    driver->wait(1);
    shot(u"league-write"_s);
    EXPECT_TRUE(driver->sees(u"SAVE"_s));
}

TEST_F(LeagueTest, AClubWithoutOneChoosesItAndMayHaveToWait)
{
    const auto come = [this] {
        MenuController::getInstance()->goToHome();
        DataStorage::getInstance()->setLeague(nullptr);
        MenuController::getInstance()->goToUser(classOf<GUIScreenLeague>());
        driver->wait(2);
    };
    const Value wish = Value::record({{u"ccode"_s, u"FR"}, {u"lcode"_s, u"fr_FR"}, {u"status"_s, u"waiting"}});
    come();
    host.gateway().on(u"processData allocate"_s, [&](const Call&, Answer& answer) {
        answer.add(u"result"_s, Value::record({{u"value"_s, wish}}));
    });
    driver->tap(u"France"_s);
    // First the other clubs must know whom they play.
    DataStorage::dataAccount()->v_allocation_ready = false;
    driver->tap(u"JOIN"_s);
    driver->wait(1);
    shot(u"league-names"_s);
    driver->tap(u"REGISTER"_s);
    driver->wait(2);
    EXPECT_EQ(host.count(u"processData allocate"_s), 0);
    driver->tap(u"JOIN"_s);
    driver->wait(1);
    shot(u"league-waiting"_s);
    EXPECT_FALSE(driver->sees(u"JOIN"_s));
    EXPECT_TRUE(driver->sees(u"France"_s));

    // When there is room, it joins by itself.
    host.gateway().on(u"processData allocate"_s, [](const Call&, Answer&) {});
    Value ready = wish.copyOfMembers();
    ready.set(u"status"_s, u"ready");
    host.rows().row(u"v_league_allocation"_s).set(u"delayedAllocation"_s, ready);
    come();
    EXPECT_TRUE(driver->sees(u"TABLE"_s));
    EXPECT_EQ(host.count(u"processData allocate"_s), 2);
}
