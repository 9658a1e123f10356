#include "core/ui/container/GUISlideShow.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/GLocale.h"
#include "elements/activity/GUIProfileActivityIndicator.h"
#include "elements/stadiumMap/GUIBuilding.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "elements/stadiumMap/GUITilePicture.h"
#include "elements/trophy/GUIBitmapNumber.h"
#include "frame/MenuController.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataStadium.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"
#include "play/Play.h"
#include "views/games/screens/schedule/GUIScheduleList.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"
#include "views/home/screens/profile/GUIProfileBestPlayers.h"
#include "views/home/screens/profile/GUIProfileMatchSchedule.h"
#include "views/home/screens/profile/GUIProfileStats.h"
#include "views/home/screens/profile/GUIProfileTrophies.h"
#include "views/home/screens/profile/GUIScreenProfile.h"
#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/team/screens/player/GUIScreenPlayer.h"

namespace {

class HomeTest : public Play {
protected:
    explicit HomeTest(const QSize& size = {1024, 768}) : Play(size) {}

    void arrive()
    {
        ASSERT_TRUE(startAndLogIn());
        driver->wait(2);
    }
    template <class Panel>
    Ref<Panel> panel() const
    {
        return parts<Panel>().front();
    }
    void nextSlide(Node* panel)
    {
        driver->swipe(panel, -1);
        driver->wait(1);
    }
    void previousSlide(Node* panel)
    {
        driver->swipe(panel, 1);
        driver->wait(1);
    }
    template <class Screen>
    static bool isAt()
    {
        return as<Screen>(currentScreen()) != nullptr;
    }
    // Returns where the icon of the line-up is, in the row of a match against the away team.
    QPointF lineUpOf(const Value& match) const
    {
        constexpr double IconX = 310;
        return {panel<GUIProfileMatchSchedule>()->localToGlobal({IconX, 0}).x(),
                driver->placeOf(match[u"v_club_2_name_full"_s].toText()).y()};
    }
    void home()
    {
        MenuController::getInstance()->goToHome();
        driver->wait(2);
    }
    // Tells the client that the club has won the masters so many times by now, and waits until the number is shown.
    void winMasters(int nTimes)
    {
        Value trophy = host.rows().row(u"trophy_item.masters"_s).copyOfMembers();
        trophy.set(u"num_trophies"_s, nTimes);
        trophy.set(u"counter"_s, nTimes);
        host.gateway().push(u"trophy_item"_s, trophy);
        ASSERT_TRUE(driver->waitFor([&] { return panel<GUIBitmapNumber>()->sValue == QString::number(nTimes); }));
    }
};

class WideHomeTest : public HomeTest {
protected:
    WideHomeTest() : HomeTest({2400, 1080}) {}
};

} // namespace

TEST_F(HomeTest, ABuildingGrowsWhileThePlayerLooks)
{
    constexpr int Parking = 308;
    arrive();
    const auto picture = [&] {
        const auto& buildings = panel<GUITileMap>()->vectBuildings();
        const auto building = std::ranges::find_if(
            buildings, [](const auto& one) { return one->dataClubBuilding()->position == Parking; });
        return parts<GUITilePicture>(building->get()).front()->sMovie();
    };
    const QString sBefore = picture();
    Value row = host.rows().matching(u"club_building"_s, Value::record({{u"position"_s, Parking}})).first();
    // A larger car park from the host's table of buildings.
    row.set(u"arena_building_id"_s, 343);
    row.set(u"level"_s, 4);
    row.set(u"v_image"_s, u"parking_4.swf"_s);
    host.gateway().push(u"club_building"_s, row);
    // The client asks for news every half minute.
    driver->wait(40);
    EXPECT_NE(picture(), sBefore);
}

// The news have the club's new name, and nothing else about it.
TEST_F(HomeTest, ShowsTheClubWholeAfterNewsOfItsNameAlone)
{
    arrive();
    const Ref<Data_club> club = DataStorage::dataClub();
    const QString sStrength = club->strength11Text();
    MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s));
    driver->wait(1);
    host.gateway().push(u"club"_s, Value::record({{u"club_id"_s, club->club_id},
                                                  {u"club_db"_s, club->club_db},
                                                  {u"v_name_full"_s, u"New Rovers"}}));
    ASSERT_TRUE(driver->waitFor([] { return DataStorage::dataClub()->v_name_full == u"New Rovers"; }));
    home();
    EXPECT_TRUE(driver->sees(u"Level 7"_s));
    EXPECT_TRUE(driver->sees(sStrength + u" (best eleven)"_s));
    shot(u"home-after-renaming"_s);
}

TEST_F(HomeTest, ShowsTheClubAtAGlance)
{
    arrive();
    shot(u"home"_s);
    // Each match has its day. Without one it would be the first day of 1970.
    EXPECT_FALSE(driver->sees(u"01.01."_s));
    const std::initializer_list<Driver::Spot> explained = {u"Reputation: 36"_s,
                                                           panel<GUIProfileActivityIndicator>().get()};
    for (const Driver::Spot& spot : explained) {
        driver->tap(spot);
        driver->wait(0.5);
        EXPECT_FALSE(parts<GUITooltip>().empty());
        driver->wait(5);
    }
    for (int i = 0; i < 5; ++i) {
        nextSlide(panel<GUIProfileStats>());
        nextSlide(panel<GUIProfileBestPlayers>());
        shot(u"home-%1"_s.arg(i + 1));
    }
}

TEST_F(WideHomeTest, ShowsTheClubAtAGlance)
{
    arrive();
    shot(u"home-wide"_s);
}

TEST_F(HomeTest, LeadsOn)
{
    arrive();
    const Ref<Data_player> best = std::ranges::max(DataStorage::dataVectPlayer()->getElements<Data_player>(), {},
                                                   [](const auto& player) { return player->strength; });
    tap(u"%1. %2"_s.arg(best->firstname.left(1), best->surname));
    ASSERT_TRUE(isAt<GUIScreenPlayer>());
    EXPECT_TRUE(driver->sees(
        u"%1 %2"_s.arg(best->trikot_number).arg(UtilsPlayer::getName(*best, UtilsPlayer::WithNickname)).toUpper()));

    constexpr QPointF Stadium(320, 300);
    home();
    tap(Stadium);
    EXPECT_EQ(classIdOf(currentScreen()), UtilsViewScreen::getScreenClass(u"club"_s, u"arena"_s));

    home();
    const Value next = host.rows().row(u"match.next"_s);
    const QPointF opponent = driver->placeOf(next[u"v_club_2_name_full"_s].toText());
    tap(opponent);
    ASSERT_TRUE(isAt<GUIScreenSchedule>());
    EXPECT_EQ(parts<GUIScheduleList>().front()->grid()->getSelectedRow()->data()->id(), next[u"match_id"_s].toInt());

    // A tap on the row of a match leads to the schedule, as above, but on its icon of a line-up to the line-up.
    home();
    tap(lineUpOf(next));
    EXPECT_TRUE(isAt<GUIScreenFormation>());

    home();
    nextSlide(panel<GUIProfileBestPlayers>());
    EXPECT_TRUE(isAt<GUIScreenProfile>()) << "a drag is no tap";
}

TEST_F(HomeTest, ShowsTheSquadAsItIsWhenThePlayerComesBack)
{
    arrive();
    QList<Ref<Data_player>> players = DataStorage::dataVectPlayer()->getElements<Data_player>();
    std::ranges::stable_sort(players, std::greater(), [](const auto& player) { return player->strength; });
    const auto nameOf = [&](int i) { return u"%1. %2"_s.arg(players[i]->firstname.left(1), players[i]->surname); };
    // A slide shows three footballers, so the second one begins with players[3].
    nextSlide(panel<GUIProfileBestPlayers>());
    ASSERT_TRUE(driver->sees(nameOf(3)));
    const Ref<GUIDataGrid> matches = panel<GUIProfileMatchSchedule>()->dgMatches();
    driver->drag(matches.get(), driver->placeOf(matches.get()) + QPointF(0, 60));
    driver->wait(2);
    const double y = matches->scrollPaneY()->getScrollContentY();
    tap(nameOf(3));
    ASSERT_TRUE(isAt<GUIScreenPlayer>());

    // Meanwhile the footballer is sold to another club, and the figures count 17 footballers.
    Value sold = Value::record(
        {{u"player_id"_s, players[3]->player_id}, {u"player_db"_s, players[3]->db()}, {u"club_id"_s, 7003}});
    host.gateway().push(u"player"_s, sold);
    host.gateway().on(u"getElements stats_club"_s, [](const Call&, Answer& answer) {
        answer.add(u"stats_club"_s, Value::record({{u"stats_club_id"_s, 1}, {u"cs_player_num"_s, 17}}));
    });
    // The client asks for news every half minute.
    driver->wait(35);
    tap(u"BACK"_s);
    ASSERT_TRUE(isAt<GUIScreenProfile>());
    EXPECT_FALSE(driver->sees(nameOf(3)));
    EXPECT_TRUE(driver->sees(nameOf(4))) << "still the second slide";
    EXPECT_EQ(matches->scrollPaneY()->getScrollContentY(), y);
    nextSlide(panel<GUIProfileStats>());
    EXPECT_TRUE(driver->sees(u"17"_s));
    shot(u"home-back"_s);
}

// What the player would arrange in the line-up after its deadline could not be saved. Here that passes while he looks.
TEST_F(HomeTest, AMatchLeadsToItsLineUpUntilTheDeadline)
{
    constexpr int Seconds = 60;
    Value match = host.rows().row(u"match.next"_s);
    match.set(u"gmt_time"_s, host.time() + match[u"v_formation_deadline"_s].toNumber() + Seconds);
    arrive();
    driver->wait(Seconds);
    tap(lineUpOf(match));
    EXPECT_TRUE(isAt<GUIScreenSchedule>());
}

// How it stands is a matter of the live ticker.
TEST_F(HomeTest, ARunningMatchDoesNotLeadToItsLineUp)
{
    constexpr double Minutes = 10;
    const Value match = host.rows().row(u"match.next"_s);
    host.world().matches().kickOff(match, Minutes);
    arrive();
    shot(u"home-live"_s);
    tap(lineUpOf(match));
    EXPECT_TRUE(isAt<GUIScreenSchedule>());
}

// Two panels of the own home screen, the club and the best players, have a slide before the one that is seen at first.
// From there CHANGE opens a window in which the player designs his logo, or his shirts.
TEST_F(HomeTest, DesignsTheClub)
{
    arrive();
    const auto openDesign = [this](Node* panel) {
        previousSlide(panel);
        tap(u"CHANGE"_s);
        ASSERT_EQ(parts<GUIWindow>().size(), 1u);
    };
    openDesign(panel<GUIProfileStats>());
    EXPECT_TRUE(driver->sees(u"New name:"_s));
    parts<GUIWindow>().front()->destroy();
    nextSlide(panel<GUIProfileStats>());
    openDesign(panel<GUIProfileBestPlayers>());
}

TEST_F(HomeTest, NewsOfTheClubAreSeenAtOnceAndTurnNoPage)
{
    arrive();
    nextSlide(panel<GUIProfileStats>());
    Value club = host.rows().row(u"club.own"_s).copyOfMembers();
    club.set(u"name"_s, u"Dry Dock Athletic"_s);
    club.set(u"reputation"_s, 0);
    host.gateway().push(u"club"_s, club);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"DRY DOCK ATHLETIC"_s); }));
    EXPECT_TRUE(driver->sees(u"Strength of the coach:"_s)) << "still the second page";
    previousSlide(panel<GUIProfileStats>());
    EXPECT_FALSE(driver->sees(u"Reputation: 36"_s));
}

TEST_F(HomeTest, GetsTrophiesAsTheyAreWon)
{
    arrive();
    const Ref<GUISlideShow> shelf = panel<GUIProfileTrophies>()->slideShow();
    EXPECT_EQ(shelf->getNumOfSlides(), 2);
    // The club has that trophy already, so it needs no other place.
    winMasters(14);
    EXPECT_EQ(shelf->getNumOfSlides(), 2);
    EXPECT_TRUE(driver->sees(u"14"_s));
    shot(u"home-trophies"_s);
    // The club has five trophies, and a slide has room for four. With these four it needs a third one.
    for (const int id : {11, 12, 13, 14}) {
        Value row = Value::record({{u"trophy_id"_s, id}, {u"label"_s, u"label_trophy_cup"_s}});
        host.gateway().push(u"trophy_item"_s, row);
    }
    ASSERT_TRUE(driver->waitFor([&] { return shelf->getNumOfSlides() == 3; }));
    driver->swipe(shelf, 1);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"Cup"_s)) << "one that has no picture has its name";
    shot(u"home-trophies-new"_s);
}

TEST_F(HomeTest, ShowsFiguresOfAllKinds)
{
    const auto answer = [](Value row) {
        return [row](const Call&, Answer& answer) { answer.add(u"stats_club"_s, row); };
    };
    // 23:30 by UTC. The next day may have begun where the player is, but the days in a club's records are those of UTC.
    constexpr qint64 LateOnChristmas = 1482708600;
    // Only the worst series has a day. The best one and the highest win have none, so there was none yet.
    host.gateway().on(u"getElements stats_club"_s, answer(Value::record({{u"stats_club_id"_s, 1},
                                                                         {u"cs_series_act"_s, -3},
                                                                         {u"cs_series_best"_s, 9},
                                                                         {u"cs_series_worst"_s, -5},
                                                                         {u"cs_series_worst_stamp"_s, LateOnChristmas},
                                                                         {u"cs_event_highestwin_goals1"_s, 8}})));
    arrive();
    for (int i = 0; i < 3; ++i)
        nextSlide(panel<GUIProfileStats>());
    EXPECT_TRUE(driver->sees(u"3 lost"_s));
    EXPECT_TRUE(driver->sees(u"0"_s)) << "the best series";
    EXPECT_TRUE(driver->sees(u"5 (25.12.2016)"_s));
    EXPECT_TRUE(driver->sees(u"-"_s)) << "the highest win";
    nextSlide(panel<GUIProfileStats>());
    EXPECT_TRUE(driver->sees(u"0 (0%)"_s)) << "the foreigners";
}

// The gateway refuses the trophies, and the next time also the matches. The loading screen goes all the same.
TEST_F(HomeTest, BeginsWithoutWhatIsRefused)
{
    host.fail(GameHost::Fault::Refusal, u"getData trophyItems"_s);
    arrive();
    EXPECT_TRUE(driver->sees(u"TROPHIES"_s));
    game().logout();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    host.fail(GameHost::Fault::Refusal, u"getData matches"_s);
    ASSERT_TRUE(logIn());
    driver->wait(2);
    EXPECT_FALSE(driver->sees(u"There is nothing to show here."_s));
    shot(u"home-refused"_s);
    host.fail(GameHost::Fault::None);
    // There is a button for the matches, and one for the trophies.
    for (int i = 0; i < 2; ++i)
        tap(u"TRY AGAIN"_s);
    EXPECT_FALSE(driver->sees(u"TRY AGAIN"_s));
    EXPECT_GT(panel<GUIProfileMatchSchedule>()->dgMatches()->getNumOfRows(), 0);
}

TEST_F(HomeTest, ShowsAVisitedClubTheSameWay)
{
    arrive();
    MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, 7003}, {u"nClubDb"_s, u""}}));
    driver->wait(3);
    ASSERT_TRUE(driver->sees(DataStorageOpponent::dataClub()->name.toUpper()));
    shot(u"home-visited"_s);
    // The own club has one more slide, on which the player designs the logo.
    EXPECT_EQ(panel<GUIProfileStats>()->slideShow()->getNumOfSlides(), 5) << "it can't be designed";
    // News of the own club are not seen here.
    host.gateway().push(u"club"_s, host.rows().row(u"club.own"_s));
    driver->wait(15);
    EXPECT_FALSE(driver->sees(DataStorage::dataClub()->name.toUpper()));
    // A tap leads to the schedule of the visited club.
    tap(panel<GUIProfileMatchSchedule>()->dgMatches().get());
    EXPECT_TRUE(isAt<GUIScreenSchedule>());
    EXPECT_FALSE(MenuController::getInstance()->bUserMenu());
}
