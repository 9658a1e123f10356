#include "core/ui/container/GUIBlittedScrollPane.h"
#include "elements/league/GUIInfoMatchDay.h"
#include "elements/league/GUILeagueAwardImage.h"
#include "elements/league/GUILeagueMatchSchedule.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUIMultiList.h"
#include "play/Play.h"
#include "views/youth/screens/youthLeague/GUIScreenYouthLeague.h"

namespace {

// The own club plays in the youth league 2, division 1. Goals stand in the table as "3 : 1".
struct YouthLeagueTest : Play {
    explicit YouthLeagueTest(const QSize& size = {1280, 720}) : Play(size) { open<GUIScreenYouthLeague>(); }

    // Waits until the client has asked for news, as it does every half minute, and shows them.
    void waitForNews() { driver->wait(35); }
    // Shows the first division of a country's youth league: 1 is the highest league.
    void goTo(const QString& sCcode, int nLayer)
    {
        constexpr int Season = 5, Division = 1;
        Navigation::current().changeScreen(classOf<GUIScreenYouthLeague>(), {sCcode, Season, nLayer, Division});
        driver->wait(1);
    }
    void shotAll(const QString& sSize)
    {
        driver->wait(1);
        shot(u"youth-league"_s + sSize);
        tap(u"REWARDS"_s);
        shot(u"youth-league-rewards"_s + sSize);
        tap(u"otherLeagues"_s);
        shot(u"youth-league-navigation"_s + sSize);
    }
};

struct WideYouthLeagueTest : YouthLeagueTest {
    WideYouthLeagueTest() : YouthLeagueTest({2400, 1080}) {}
};

} // namespace

TEST_F(YouthLeagueTest, Looks) { shotAll({}); }
TEST_F(WideYouthLeagueTest, Looks) { shotAll(u"-2400"_s); }

TEST_F(YouthLeagueTest, LeadsToOtherLeaguesAndBack)
{
    const QString sOwn = DataStorage::dataClub()->name;
    EXPECT_TRUE(driver->sees(sOwn));
    tap(u"otherLeagues"_s);
    // The player types the number of another league. The bubble keeps it when it is closed and opened again.
    tap(u"League 2"_s);
    driver->type(u"1\n"_s);
    tap(u"otherLeagues"_s);
    EXPECT_FALSE(driver->sees(u"SHOW"_s));
    tap(u"otherLeagues"_s);
    tap(u"SHOW"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"YOUTH LEAGUE 1, DIVISION 1"_s));
    tap(u"REWARDS"_s);
    // The rewards are those of the own league.
    EXPECT_TRUE(driver->sees(u"€\u00A0900\u202F000"_s));
    tap(u"otherLeagues"_s);
    tap(u"BACK"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"YOUTH LEAGUE 2, DIVISION 1"_s));
    EXPECT_TRUE(driver->sees(sOwn));
}

TEST_F(YouthLeagueTest, ALinkOfNewsShowsTheOwnLeague)
{
    goTo(u"de"_s, 1);
    EXPECT_TRUE(driver->sees(u"YOUTH LEAGUE 1, DIVISION 1"_s));
    UserEventJumpLink::create(u"youth_youthLeague"_s)->jump();
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"YOUTH LEAGUE 2, DIVISION 1"_s));
}

// The player leaves the table open until the next match day of the youth is over.
TEST_F(YouthLeagueTest, WhoLeavesItOpenSeesTheDaysResults)
{
    // So long after its kick-off a match is over.
    constexpr double ThreeHours = 3 * 60 * 60;
    const qint64 nClub = DataStorage::dataClub()->club_id;
    const QList<Value> season = host.rows().matching(u"youthmatch"_s, Value::record({{u"club_1_id"_s, nClub}})) +
                                host.rows().matching(u"youthmatch"_s, Value::record({{u"club_2_id"_s, nClub}}));
    // Returns the goals of the own club as they stand in the table. The host plays on in the same rows.
    const auto goals = [&] {
        int nOwn = 0, nOthers = 0;
        for (const Value& match : season) {
            const bool bAtHome = match[u"club_1_id"_s].toUInt() == nClub;
            nOwn += match[bAtHome ? u"goals_1"_s : u"goals_2"_s].toInt();
            nOthers += match[bAtHome ? u"goals_2"_s : u"goals_1"_s].toInt();
        }
        return u"%1 : %2"_s.arg(nOwn).arg(nOthers);
    };
    const QString sBefore = goals();
    EXPECT_TRUE(driver->sees(sBefore));
    double nNextKickOff = std::numeric_limits<double>::max();
    for (const Value& match : season)
        if (!match[u"played"_s].toBool())
            nNextKickOff = std::min(nNextKickOff, match[u"gmt_time"_s].toNumber());
    const int nReads = host.count(u"getElements youthmatch"_s);
    driver->clock.sleep((nNextKickOff + ThreeHours - host.time()) * 1000);
    driver->wait(65);
    EXPECT_NE(goals(), sBefore);
    EXPECT_TRUE(driver->sees(goals()));
    EXPECT_GT(host.count(u"getElements youthmatch"_s), nReads);
}

// The club goes up, and down again, while the player looks.
TEST_F(YouthLeagueTest, NoLeagueShowsWhatBelongsToAnother)
{
    const auto schedule = parts<GUIBlittedScrollPane>(parts<GUILeagueMatchSchedule>().front()).front();
    const auto goToLayer = [this](int nLayer) {
        Value own = host.rows().byId(u"league"_s, DataStorage::dataLeague()->id());
        own.set(u"layer"_s, nLayer);
        host.gateway().push(u"league"_s, own);
        waitForNews();
    };
    const double nBegin = schedule->getScrollContentY();
    driver->swipe(static_cast<Node*>(schedule.get()), 0, 1);
    driver->wait(1);
    ASSERT_NE(schedule->getScrollContentY(), nBegin);
    // The new league can't be read. What was shown of the old one goes all the same.
    host.fail(GameHost::Fault::Refusal, u"getElements"_s);
    goToLayer(3);
    EXPECT_TRUE(parts<GUIInfoMatchDay>().empty());
    EXPECT_EQ(parts<GUIMultiList>().front()->getNumOfRows(), 0);
    host.fail(GameHost::Fault::None);
    // The matches begin at the day that is played next, wherever the player has scrolled to before.
    goToLayer(2);
    EXPECT_EQ(schedule->getScrollContentY(), nBegin);
}

// The club goes up while the player reads what its league pays.
TEST_F(YouthLeagueTest, TheRewardsOfTheNewLeagueReplaceTheOldOnes)
{
    const QString sOld = u"€\u00A0900\u202F000"_s;
    tap(u"REWARDS"_s);
    ASSERT_TRUE(driver->sees(sOld));
    Value own = host.rows().byId(u"league"_s, DataStorage::dataLeague()->id());
    own.set(u"layer"_s, 1);
    host.gateway().push(u"league"_s, own);
    waitForNews();
    EXPECT_FALSE(driver->sees(sOld));
    // The champion and the second one have a picture each.
    EXPECT_EQ(parts<GUILeagueAwardImage>().size(), 2U);
}

TEST_F(YouthLeagueTest, ARefusedReadCanBeTriedAgain)
{
    host.fail(GameHost::Fault::Refusal, u"getElements league_youth"_s);
    goTo(u"DE"_s, 2);
    host.fail(GameHost::Fault::None);
    const int nReads = host.count(u"getElements league_youth"_s);
    tap(u"TRY AGAIN"_s);
    EXPECT_GT(host.count(u"getElements league_youth"_s), nReads);
    // The goals are there.
    EXPECT_TRUE(driver->sees(u" : "_s));
}

TEST_F(YouthLeagueTest, AClubWithoutALeagueChoosesOne)
{
    DataStorage::getInstance()->setLeague(nullptr);
    goTo(u"DE"_s, 2);
    EXPECT_TRUE(driver->sees(u"JOIN"_s));
}
