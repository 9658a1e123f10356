#include "play/Play.h"

#include "core/manager/viewManager/ViewManager.h"
#include "core/storage/Settings.h"
#include "core/ui/elements/OnView.h"
#include "core/util/Conversion.h"
#include "elements/matchSelector/GUIMatch1on1Feature.h"
#include "elements/matchSelector/GUIMatchPreview.h"
#include "frame/header/miniTicker/GUIKeyAnimations.h"
#include "frame/header/miniTicker/GUIMiniTicker.h"
#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "frame/quests/GUIQuestQueue.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/rules/HotlinkController.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "gamehost/world/World.h"
#include "look/controls/GUI_KQ_Button.h"
#include "runtime/input/Pointer.h"
#include "runtime/services/StandInServices.h"
#include "views/club/screens/employees/GUIEmployeeDataHandler.h"
#include "views/club/screens/employees/GUIScreenEmployees.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"
#include "views/club/screens/merchandising/GUIScreenMerchandising.h"
#include "views/team/screens/formation/GUIScreenFormation.h"

namespace {

// The player leads Harbour Rovers, a club of level 7 with 120 stars and 20 days of premium. He also has Lighthouse
// United, of level 4.
class HeaderTest : public Play {
protected:
    explicit HeaderTest(const QSize& size = {1024, 768}) : Play(size) { startAndLogIn(); }

    // Whether the client comes to that screen in time.
    bool arrives(const QString& sPlace)
    {
        return driver->waitFor([&] { return ViewManager::getInstance()->currentView_Screen() == sPlace; }, 5);
    }
    // Sends news, and waits until the client has asked for them.
    void tell(const QString& sTable, const Value& columns)
    {
        host.gateway().push(sTable, columns);
        const int before = host.count(u"processData tick"_s);
        driver->waitFor([&] { return host.count(u"processData tick"_s) > before; }, 120);
        driver->wait(1);
    }
    // Tells the client that the matches which it knows are out of date.
    void outdateMatches()
    {
        tell(u"v_cache_control"_s,
             Value::record({{u"call"_s, u"getData"}, {u"context"_s, u"matches"}, {u"action"_s, u""}}));
    }
    // From now on the button for the logout also leads to the player's second club.
    void offerSecondClub() { DataStorage::dataAccount()->v_no_of_clubs = 2; }
    // Taps the invitation to a one-on-one, which then gives way to the club's matches.
    void dismissInvitation() { driver->tap(u"Who dares to play you now?"_s); }
    // Swipes from the next match, which shows its line-up, to the one before.
    void turnToLastMatch()
    {
        driver->swipe(u"LINE-UP"_s, 1);
        driver->wait(1);
    }
    // Lets a one-on-one begin in three minutes. Two minutes after the kick-off a goal falls, and five minutes later the
    // match is over.
    Value agreeOnMatch()
    {
        const qint64 kickoff = qint64(host.time()) + 180;
        Value next = host.rows().row(u"match.next"_s);
        // The line-up of a one-on-one closes a minute before the kick-off.
        next.set(u"match_type"_s, u"torvel-1on1-adhoc"_s);
        next.set(u"gmt_time"_s, kickoff);
        // The end that is planned is a later one.
        next.set(u"v_endtime"_s, kickoff + 6400);
        next.set(u"v_time_state"_s, KQ_Const_Match::STATE_1ST_HALF);
        host.gateway().on(u"getData ticker get_matchevents"_s, [=, this](const Call& call, Answer& answer) {
            const std::pair<int, QString> events[] = {{0, u"kickoff1"_s}, {Goal, u"goal"_s}, {End, u"end"_s}};
            for (const auto& [nSecond, sType] : events) {
                const qint64 nStamp = kickoff + nSecond;
                const bool isKnown = double(nStamp) <= call.parameters[u"from"_s].toNumber();
                // Events are sent a little before their time.
                const bool isDue = double(nStamp) <= host.time() + 70;
                if (isKnown || !isDue)
                    continue;
                const Value snippet = Value::record({{u"snip"_s, sType}, {u"side"_s, 2}});
                answer.add(u"matchevent"_s, Value::record({{u"matchevent_id"_s, nSecond + 1},
                                                           {u"match_id"_s, next[u"match_id"_s]},
                                                           {u"event_type"_s, sType},
                                                           {u"gmt_time"_s, nStamp},
                                                           {u"keyevent_id"_s, nSecond + 1},
                                                           {u"data_keyevent"_s, Value::record({{u"side"_s, 2}})},
                                                           {u"v_snippets"_s, Value::list({snippet})}}));
            }
        });
        return next;
    }
    static constexpr int Goal = 120, End = 420;
    bool sees(const QString& text) const { return driver->sees(text); }
};

class WideHeaderTest : public HeaderTest {
protected:
    WideHeaderTest() : HeaderTest({2400, 1080}) {}
};

// The button "lottery" shows a film, and draws a prize for whoever has seen it to its end.
class FilmTest : public HeaderTest {
protected:
    FilmTest() { PhoneServices::getInstance()->rewardedVideo = films; }

    void watchFilm()
    {
        driver->tap(u"lottery"_s);
        driver->wait(2);
    }
    int numPrizes() const { return host.count(u"processData videoAds rewardFyberVideo"_s); }

    // The phone's service for films. Unless a test says otherwise, it has one and shows it to its end.
    const Ref<StandInRewardedVideo> films = make<StandInRewardedVideo>();
};

} // namespace

// The server sends news only once. So after a lost answer the client reads everything anew.
TEST_F(HeaderTest, CatchesUpOnNewsThatWereLostOnTheirWay)
{
    ASSERT_TRUE(sees(u"120"_s));
    Value resources = host.rows().row(u"v_club_resources"_s);
    resources.set(u"stars"_s, 77);
    host.fail(GameHost::Fault::LostAnswer, u"processData tick"_s);
    tell(u"v_club_resources"_s, resources);
    EXPECT_FALSE(sees(u"77"_s));
    host.fail(GameHost::Fault::None);
    // While the client reads everything anew, more news are lost. So it has to read everything once more, and finds the
    // 78 stars that the club has by then.
    bool isLost = false;
    host.alter([&](const QString& call, const Value&) {
        if (call.startsWith(u"getData main"_s) && !std::exchange(isLost, true))
            NotificationSystem::getInstance()->noteLostNews();
    });
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"77"_s); }, 60));
    resources.set(u"stars"_s, 78);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"78"_s); }, 60));
}

TEST_F(HeaderTest, FollowsWhatThePlayerHas)
{
    shot(u"header"_s);
    for (const QString& text : {u"120"_s, u"20 days"_s, u"Level 7"_s})
        EXPECT_TRUE(sees(text)) << qPrintable(text);

    const auto update = [](int id, const QString& sCategory, int nPoints) {
        return Value::record({{u"log_career_id"_s, id}, {u"category"_s, sCategory}, {u"points"_s, nPoints}});
    };
    const auto resources = [](int nStars, const Value& updates) {
        return Value::record({{u"stars"_s, nStars},
                              {u"money"_s, -20},
                              {u"premiumDaysLeft"_s, 1},
                              {u"career"_s, Value::record({{u"level"_s, 8},
                                                           {u"points_current"_s, 0},
                                                           {u"points_needed"_s, 0},
                                                           {u"last_updates"_s, updates}})}});
    };
    tell(u"v_club_resources"_s,
         resources(150, Value::list({update(1, u"card"_s, 5), update(2, u"staff"_s, 5), update(3, u"misc"_s, 0)})));
    shot(u"header-news"_s);
    for (const QString& text : {u"150"_s, u"1 day"_s, u"Level 8"_s, u"+5 for a card played"_s})
        EXPECT_TRUE(sees(text)) << qPrintable(text);
    // Career points that were shown are not shown again, and a new header shows the newest values.
    tell(u"v_club_resources"_s, resources(160, Value::list({update(1, u"card"_s, 5)})));
    EXPECT_FALSE(sees(u"+5 for a card played"_s));
    // Nor do they come back with news of stars only.
    for (const int nStars : {150, 160}) {
        tell(u"v_club_resources"_s, Value::record({{u"stars"_s, nStars}}));
        EXPECT_FALSE(sees(u"+5 for a card played"_s)) << nStars;
    }
    game().rebuild(u"hud"_s);
    EXPECT_TRUE(sees(u"160"_s));
    tell(u"v_club_resources"_s, Value::record({{u"stars"_s, 170}}));
    EXPECT_TRUE(sees(u"170"_s));
    EXPECT_FALSE(sees(u"+5 for a card played"_s));
}

// The days that are left and the membership itself come with different rows.
TEST_F(HeaderTest, AMembershipShowsWhicheverNewsOfItComesFirst)
{
    Data_account& account = *DataStorage::dataAccount();
    account.v_is_premium = false;
    tell(u"v_club_resources"_s, Value::record({{u"premiumDaysLeft"_s, 30}}));
    EXPECT_FALSE(sees(u"30 days"_s));
    tell(u"account"_s, host.rows().byId(u"account"_s, account.account_id));
    EXPECT_TRUE(sees(u"30 days"_s));
}

TEST_F(HeaderTest, LeadsToLineUpAndReport)
{
    dismissInvitation();
    shot(u"header-matches"_s);
    driver->tap(u"LINE-UP"_s);
    ASSERT_TRUE(arrives(u"team_formation"_s));
    turnToLastMatch();
    shot(u"header-played"_s);
    driver->tap(u"REPORT"_s);
    EXPECT_TRUE(arrives(u"games_schedule"_s));
}

TEST_F(HeaderTest, TheMatchToWhichThePlayerHasTurnedStays)
{
    dismissInvitation();
    turnToLastMatch();
    ASSERT_TRUE(sees(u"REPORT"_s));
    outdateMatches();
    EXPECT_TRUE(sees(u"REPORT"_s));
    EXPECT_FALSE(sees(u"PLAY NOW"_s));
}

TEST_F(HeaderTest, ATapOutlivesNewsOfMatches)
{
    dismissInvitation();
    driver->wait(1);
    const QPointF place = driver->placeOf(u"LINE-UP"_s);
    Pointer::getInstance()->press(place);
    outdateMatches();
    Pointer::getInstance()->release(place);
    EXPECT_TRUE(arrives(u"team_formation"_s));
}

TEST_F(WideHeaderTest, InvitesToOneOnOne)
{
    shot(u"header-2400"_s);
    // The second of two quick taps is not meant for the match that lies beneath.
    const QPointF button = driver->placeOf(u"PLAY NOW"_s);
    driver->tapAtOnce(button);
    driver->tapAtOnce(button);
    driver->wait(1);
    EXPECT_TRUE(arrives(u"torvel1on1_challenges"_s));
    EXPECT_FALSE(sees(u"PLAY NOW"_s));
    shot(u"header-matches-2400"_s);
}

// The bubble of a piece of news hangs below the door.
TEST_F(HeaderTest, ATapThatClosesABubbleLogsNobodyOut)
{
    tap(parts<GUIUserEventsIconBarIcon>().back());
    tap(u"logout"_s);
    EXPECT_TRUE(game().bIsLoggedIn());
    tap(u"logout"_s);
    EXPECT_FALSE(game().bIsLoggedIn());
}

// The invitation comes by itself, where the player is about to tap.
TEST_F(HeaderTest, ATapOnTheLineUpIsNoneOnTheInvitation)
{
    const Value next = host.rows().row(u"match.next"_s);
    // On the day of a match the invitation comes later, so that the header shows the line-up first.
    constexpr double MinutesToKickOff = 10;
    host.world().matches().kickOff(next, -MinutesToKickOff);
    outdateMatches();
    const QPointF button = driver->placeOf(u"LINE-UP"_s);
    ASSERT_TRUE(driver->waitFor([this] { return sees(u"PLAY NOW"_s); }, 120));
    driver->tapAtOnce(button);
    driver->wait(1);
    EXPECT_TRUE(sees(u"PLAY NOW"_s));
    driver->tap(u"PLAY NOW"_s);
    EXPECT_TRUE(arrives(u"torvel1on1_challenges"_s));
}

using NamelessMatchTest = Play;

TEST_F(NamelessMatchTest, AMatchWithoutAnIdIsShown)
{
    for (const Value& nothing : {Value(0), Value()}) {
        for (Value match : host.rows().table(u"match"_s))
            match.set(u"match_id"_s, nothing);
        ASSERT_TRUE(startAndLogIn());
        driver->wait(2);
        shot(u"header-nameless-match"_s);
        EXPECT_FALSE(parts<GUIMatchPreview>().empty());
        Navigation::current().logout();
    }
}

// The header goes from the countdown to the last whistle by itself.
TEST_F(HeaderTest, FollowsTheRunningMatch)
{
    Value next = agreeOnMatch();
    // The next login reads the changed match.
    game().logout(ForgetLogin);
    ASSERT_TRUE(logIn());
    shot(u"header-ticker-lineup"_s);
    EXPECT_TRUE(sees(u"until the line-up closes"_s));
    EXPECT_TRUE(sees(u"LINE-UP"_s));
    const QRectF button = driver->find(u"LINE-UP"_s)->bounds(nullptr);
    const auto flashes = [&] {
        const auto looks = [&] { return driver->picture().copy(button.toAlignedRect()); };
        return driver->waitFor([&, before = looks()] { return looks() != before; }, 3);
    };
    EXPECT_TRUE(flashes());
    driver->wait(120);
    EXPECT_TRUE(sees(u"KICK-OFF"_s));
    // Nothing can be saved any more.
    EXPECT_FALSE(flashes());
    driver->wait(120);
    EXPECT_TRUE(sees(u"0 : 0"_s));
    EXPECT_TRUE(sees(u"LIVE"_s));
    driver->wait(60);
    shot(u"header-ticker-play"_s);
    EXPECT_TRUE(sees(u"0 : 1"_s));
    driver->tap(u"0 : 1"_s);
    EXPECT_TRUE(arrives(u"games_liveticker"_s));
    // The live ticker keeps the match. In the header the next one takes its place.
    Navigation::current().goToHome();
    driver->wait(300);
    shot(u"header-ticker-over"_s);
    EXPECT_FALSE(sees(u"0 : 1"_s));
    EXPECT_TRUE(sees(u"LINE-UP"_s));
    // News that follow leave the player at the match to which he turns back.
    next.set(u"v_endtime"_s, next[u"gmt_time"_s].toNumber() + End);
    turnToLastMatch();
    ASSERT_TRUE(sees(u"REPORT"_s));
    outdateMatches();
    EXPECT_TRUE(sees(u"REPORT"_s));
}

// A one-on-one is shown as soon as it is agreed on.
TEST_F(HeaderTest, TellsWhenTheNextOneOnOneBegins)
{
    Value next = agreeOnMatch();
    next.set(u"gmt_time"_s, next[u"gmt_time"_s].toNumber() + 86'400);
    next.set(u"v_endtime"_s, next[u"v_endtime"_s].toNumber() + 86'400);
    next.set(u"v_time_state"_s, KQ_Const_Match::STATE_FUTURE);
    // The longer way to write a time has room between the emblems, too.
    Settings::TIME_FORMAT(u"12h"_s);
    game().logout(ForgetLogin);
    ASSERT_TRUE(logIn());
    driver->wait(1);
    shot(u"header-ticker-future"_s);
    const qint64 nKickoff = next[u"gmt_time"_s].toUInt();
    EXPECT_TRUE(sees(Conversion::stampToDateString(nKickoff) + u" | "_s + Conversion::stampToTimeString(nKickoff)));
}

// Short films tell of kick-off, goal and end. The score and the end wait for them.
TEST_F(HeaderTest, TheTickerPlaysFilms)
{
    Settings::bHasEffects = true;
    agreeOnMatch();
    game().logout(ForgetLogin);
    ASSERT_TRUE(logIn());
    // The ticker comes after the film with which the logo appears.
    EXPECT_FALSE(sees(u"until the line-up closes"_s));
    driver->wait(20);
    EXPECT_TRUE(sees(u"until the line-up closes"_s));
    const auto isPlaying = [this] {
        const auto films = parts<GUIKeyAnimations>();
        return !films.empty() && films.front()->getMovieClip();
    };
    // Returns whether the next film begins in time.
    const auto begins = [&](const QString& sName) {
        const bool bBegins = driver->waitFor(isPlaying, 400);
        driver->wait(0.6);
        shot(u"header-film-"_s + sName);
        return bBegins;
    };
    EXPECT_TRUE(begins(u"kick-off"_s));
    driver->wait(2);
    EXPECT_FALSE(isPlaying());
    EXPECT_TRUE(begins(u"goal"_s));
    EXPECT_TRUE(sees(u"GOAL"_s));
    EXPECT_TRUE(sees(u"0 : 0"_s));
    driver->wait(2);
    EXPECT_TRUE(sees(u"0 : 1"_s));
    EXPECT_TRUE(begins(u"end"_s));
    EXPECT_FALSE(parts<GUIMiniTicker>().empty());
    driver->wait(3);
    shot(u"header-film-over"_s);
    EXPECT_TRUE(parts<GUIMiniTicker>().empty());
}

TEST_F(HeaderTest, SaysThatThereIsNoFilm)
{
    tap(u"lottery"_s);
    shot(u"header-no-films"_s);
    EXPECT_TRUE(sees(u"There is no video"_s));
    tap(u"OK"_s);
    EXPECT_FALSE(sees(u"VIDEO LOTTERY"_s));
}

TEST_F(FilmTest, BringsAPrize)
{
    watchFilm();
    shot(u"lottery-prize"_s);
    EXPECT_EQ(numPrizes(), 1);
    driver->tap(u"OK"_s);
    EXPECT_FALSE(sees(u"VIDEO LOTTERY"_s));
}

TEST_F(FilmTest, WhoHasSeenNoneToItsEndGetsNoPrize)
{
    films->onRequest = {RewardedVideoService::Status::NotFound};
    driver->tap(u"lottery"_s);
    // Closes the message that there is no film.
    driver->tap(u"OK"_s);
    EXPECT_FALSE(sees(u"VIDEO LOTTERY"_s));

    films->onRequest = {RewardedVideoService::Status::Ready};
    films->onShow = {RewardedVideoService::Status::Aborted};
    watchFilm();
    EXPECT_FALSE(sees(u"VIDEO LOTTERY"_s));
    EXPECT_EQ(numPrizes(), 0);
}

TEST_F(FilmTest, ARefusalIsTold)
{
    host.fail(GameHost::Fault::Refusal, u"processData videoAds"_s);
    watchFilm();
    EXPECT_FALSE(sees(u"VIDEO LOTTERY"_s));
    EXPECT_TRUE(sees(u"Something went wrong. Please try again."_s));
}

// The player has his prize though the answer is lost, and may watch the next film.
TEST_F(FilmTest, APrizeWhoseAnswerIsLostIsFoundOut)
{
    const double money = DataStorage::dataClub()->money;
    host.fail(GameHost::Fault::LostAnswer, u"processData videoAds rewardFyberVideo"_s);
    driver->tap(u"lottery"_s);
    driver->wait(8);
    EXPECT_FALSE(sees(u"Something went wrong. Please try again."_s));
    EXPECT_GT(DataStorage::dataClub()->money, money);
    driver->tap(u"OK"_s);
    EXPECT_FALSE(sees(u"VIDEO LOTTERY"_s));
}

TEST_F(FilmTest, TheNextDayBringsNewOnesAndTakesADayOfPremium)
{
    constexpr int FilmsADay = 5;
    const auto hasFilm = [this] { return as<GUI_KQ_Button>(driver->find(u"lottery"_s))->bEnabled(); };
    while (hasFilm()) {
        watchFilm();
        tap(u"OK"_s);
    }
    EXPECT_EQ(numPrizes(), FilmsADay);
    EXPECT_TRUE(sees(u"20 days"_s));
    // The phone sleeps for a day, and then has time to hear the news.
    constexpr double Day = 86'400'000;
    driver->clock.sleep(Day);
    driver->wait(40);
    EXPECT_TRUE(hasFilm());
    EXPECT_TRUE(sees(u"19 days"_s));
}

TEST_F(HeaderTest, SettingsStayOpenWhileTheyChangeTheGame)
{
    constexpr QPointF CloseCross(775, 170);
    driver->tap(u"settings"_s);
    // For another currency the game is built anew.
    Settings::CURRENCY_ID(1);
    driver->wait(1);
    shot(u"header-settings"_s);
    EXPECT_TRUE(sees(u"SETTINGS"_s));
    // Before each change the header notes where to open them again. This one builds only the menu anew, so the note is
    // still there when the player closes them. He must not see them again.
    Settings::MENU_LABELS_ON(true);
    driver->tap(CloseCross);
    EXPECT_FALSE(sees(u"SETTINGS"_s));
    game().rebuild(u"hud"_s);
    Settings::CURRENCY_ID(2);
    driver->wait(1);
    EXPECT_FALSE(sees(u"SETTINGS"_s));
}

TEST_F(HeaderTest, WarnsWhoHasNoPassword)
{
    DataStorage::dataAccount()->v_pwd_set = false;
    driver->tap(u"logout"_s);
    shot(u"logout-warning"_s);
    tap(u"SET PASSWORD"_s);
    EXPECT_TRUE(sees(u"REGISTRATION"_s));
    EXPECT_FALSE(sees(u"NO PASSWORD"_s));
}

// The player founds a second club. The lost answer had the order to open it: without that he would go on in the old
// club, and save to the new one.
TEST_F(HeaderTest, ANewClubWhoseAnswerIsLostOpensAllTheSame)
{
    // A manager may found another club once all that he has are at this level.
    constexpr int LevelForANewClub = 30;
    host.gateway().on(u"getElements account_club"_s, [this](const Call&, Answer& answer) {
        for (Value club : host.rows().table(u"account_club"_s)) {
            club.set(u"v_career_level"_s, LevelForANewClub);
            answer.add(u"account_club"_s, club);
        }
        answer.meta.set(u"caching"_s, 0);
    });
    offerSecondClub();
    tap(u"logout"_s);
    host.fail(GameHost::Fault::LostAnswer, u"processData topManagerAddClub"_s);
    driver->tap(u"NEW CLUB"_s);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"NEW HARBOUR"_s); }, 20));
    EXPECT_EQ(host.count(u"processData topManagerAddClub"_s), 1);
}

TEST_F(HeaderTest, AnUnsavedLineUpIsAskedForAndStaysWithItsClub)
{
    const auto changeLineUp = [this] {
        Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s));
        driver->wait(3);
        driver->drag(u"place1"_s, u"place12"_s);
        driver->wait(1);
    };
    offerSecondClub();
    changeLineUp();
    tap(u"logout"_s);
    tap(u"Lighthouse United"_s);
    EXPECT_TRUE(sees(u"Unsaved line-up"_s));
    EXPECT_EQ(host.count(u"setElement account_club activate"_s), 0);
    driver->tap(u"NO"_s);
    driver->wait(3);
    shot(u"logout-other-line-up"_s);
    EXPECT_TRUE(sees(u"Level 4"_s));
    EXPECT_FALSE(as<GUIScreenFormation>(ViewManager::getInstance()->currentView()->getCurrentScreen())->unsaved());

    changeLineUp();
    tap(u"logout"_s);
    EXPECT_TRUE(sees(u"Unsaved line-up"_s));
    driver->tap(u"NO"_s);
    EXPECT_TRUE(arrives(u"login_login"_s));
}

TEST_F(HeaderTest, WithoutTheListOfClubsThePlayerReadsWhyAndCanTryAgain)
{
    offerSecondClub();
    host.fail(GameHost::Fault::Refusal, u"getElements account_club"_s);
    tap(u"logout"_s);
    shot(u"logout-no-clubs"_s);
    driver->tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    tap(u"logout"_s);
    shot(u"logout-clubs"_s);
    EXPECT_TRUE(sees(u"Lighthouse United"_s));
    EXPECT_FALSE(sees(u"NEW CLUB"_s));
}

TEST_F(HeaderTest, ThePlayerStaysInHisClubWhenTheOtherOneIsRefused)
{
    const QString sChange = u"setElement account_club activate"_s;
    offerSecondClub();
    tap(u"logout"_s);
    // The club in which he is already.
    driver->tap(u"Harbour Rovers"_s);
    EXPECT_EQ(host.count(sChange), 0);
    host.fail(GameHost::Fault::Refusal, sChange);
    driver->tap(u"Lighthouse United"_s);
    driver->wait(2);
    EXPECT_EQ(host.count(sChange), 1);
    shot(u"logout-refused"_s);
    driver->tap(u"OK"_s);
    EXPECT_TRUE(sees(u"HARBOUR ROVERS"_s));
}

// The list comes up where LOG OUT has been until then.
TEST_F(HeaderTest, WhoLogsOutWhileTheListComesEntersNoClub)
{
    offerSecondClub();
    Value lighthouse = host.rows().matching(u"account_club"_s, Value::record({{u"v_career_level"_s, 4}})).first();
    lighthouse.set(u"v_career_level"_s, 40);
    host.delayAnswers(1500, {u"getElements account_club"_s});
    driver->tap(u"logout"_s);
    const QPointF logout = driver->placeOf(u"LOG OUT"_s);
    ASSERT_TRUE(driver->waitFor([this] { return sees(u"Lighthouse United"_s); }));
    driver->tapAtOnce(logout);
    driver->wait(2);
    EXPECT_EQ(host.count(u"setElement account_club activate"_s), 0);
    driver->tap(logout);
    driver->wait(2);
    EXPECT_EQ(host.count(u"setElement account_club activate"_s), 1);
}

TEST_F(HeaderTest, LeadsIntoAnotherClub)
{
    offerSecondClub();
    // Nothing of the old club stays, not even the footballer whom a screen has kept for the player's return.
    HotlinkController::getInstance()->addElement(u"player"_s, 1);
    tap(u"logout"_s);
    driver->tap(u"Lighthouse United"_s);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"LIGHTHOUSE UNITED"_s); }, 10));
    driver->wait(1);
    dismissInvitation();
    shot(u"logout-other-club"_s);
    EXPECT_FALSE(sees(u"HARBOUR ROVERS"_s));
    EXPECT_TRUE(sees(u"Level 4"_s));
    EXPECT_TRUE(HotlinkController::getInstance()->getElement(u"player"_s).isNone());
    EXPECT_TRUE(isOnView(parts<GUIQuestQueue>().front()));
    driver->tap(u"settings"_s);
    EXPECT_TRUE(sees(u"SETTINGS"_s));
}

// The client keeps the applications for jobs and the prices of the fan shop for their screens, and must read them anew
// in another club.
TEST_F(HeaderTest, EachClubHasApplicationsAndPricesOfItsOwn)
{
    const Value price = host.rows().table(u"mdse_selling_price"_s).constFirst();
    const auto hasOwnPrice = [&] {
        const MdseProduct product =
            GUIMdseDataHandler::getInstance()->product(price[u"mdse_product_type_id"_s].toInt());
        return product.nPrice != product.nBasePrice;
    };
    const auto expectData = [&](bool bHasOwnPrice) {
        open<GUIScreenEmployees>();
        tap(u"APPLICATIONS"_s);
        EXPECT_FALSE(GUIEmployeeDataHandler::applications().isEmpty());
        open<GUIScreenMerchandising>();
        EXPECT_EQ(hasOwnPrice(), bHasOwnPrice);
    };
    expectData(true);
    offerSecondClub();
    tap(u"logout"_s);
    driver->tap(u"Lighthouse United"_s);
    driver->wait(3);
    // Lighthouse United has not set this price.
    host.rows().remove(u"mdse_selling_price"_s, host.rows().table(u"mdse_selling_price"_s).constFirst());
    expectData(false);
}

// Training and transfers change the team's strength.
TEST_F(HeaderTest, TheInvitationTellsTheTeamsStrength)
{
    Value club = host.rows().row(u"club.own"_s);
    club.set(u"strength11"_s, 77);
    host.gateway().push(u"club"_s, club);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    const auto shown = parts<Node>(parts<GUIMatch1on1Feature>().front().get());
    EXPECT_TRUE(std::ranges::any_of(shown, [](const auto& part) { return part->shownText().trimmed() == u"77"; }));
}
