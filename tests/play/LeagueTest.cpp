#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/GUIWindowMobileInput.h"
#include "elements/league/GUIContextLeagueSelectorMaster.h"
#include "elements/league/GUIInfoMatchDay.h"
#include "elements/registration/GUIWindowQuestManagerClubName.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/MenuController.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Call.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "runtime/display/Stage.h"
#include "runtime/text/TextLine.h"
#include "views/games/screens/league/GUICollapsableNewsContainer.h"
#include "views/games/screens/league/GUIDataGridCell_TopScorer.h"
#include "views/games/screens/league/GUILeagueList.h"
#include "views/games/screens/league/GUIScreenLeague.h"

namespace {

// Saving, changing and deleting a press release are the same call.
constexpr Literal SaveRelease = u"setElement press_release";

// What a test changes on the host is news for the client, which asks for news every half minute. Tests wait 35 seconds
// for that, and longer where the league's screen then reads its rows anew.
class LeagueTest : public Play {
protected:
    explicit LeagueTest(const QSize& size = {1024, 768}) : Play(size)
    {
        startAndLogIn();
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"league"_s));
        driver->wait(2);
    }
    // Opens the bubble in which the player chooses another league, by the three dots before the tabs. The dots have no
    // text, and stand a bit more than half a tab before the middle of the first one.
    void openNavigation()
    {
        const QPointF table = driver->placeOf(u"TABLE"_s), blog = driver->placeOf(u"BLOG"_s);
        tap(QPointF(table.x() - (blog.x() - table.x()) * 0.58, table.y()));
    }
    // Leads from the own league, which is league 2, to another one of the country.
    void goToLeague(int nLayer)
    {
        openNavigation();
        driver->tap(u"League 2"_s);
        driver->type(u"%1\n"_s.arg(nLayer));
        tap(u"SHOW"_s);
    }
    // Taps the first line with this text, of the match days that are in view.
    void tapInDays(const QString& sText)
    {
        const double yTop = driver->placeOf(u"MATCH DAYS"_s).y() + 20;
        for (const Ref<GUIInfoMatchDay>& day : parts<GUIInfoMatchDay>())
            for (const Ref<TextLine>& line : parts<TextLine>(day))
                if (line->shownText().trimmed() == sText && driver->placeOf(line.get()).y() > yTop) {
                    driver->tap(line.get());
                    driver->wait(3);
                    return;
                }
        ADD_FAILURE() << qPrintable(sText);
    }
    // Opens the third tab of the information, which comes into view by a tap on the arrow behind the second one.
    void openPlayOffs()
    {
        const double xDays = driver->placeOf(u"MATCH DAYS"_s).x();
        const QPointF rewards = driver->placeOf(u"REWARDS"_s);
        tap(QPointF(rewards.x() + (rewards.x() - xDays) * 0.58, rewards.y()));
        tap(u"PLAY-OFF"_s);
    }
    // The tab REWARDS has three pages: the rewards, the goals by team, and the goals by player.
    void turnToNextPage() { dragPage({-200, 0}); }
    void turnBack() { dragPage({200, 0}); }
    void dragPage(const QPointF& way)
    {
        const QPointF middle = driver->placeOf(u"REWARDS"_s) + QPointF(0, 250);
        driver->drag(middle, middle + way);
        driver->wait(1);
    }
    // Adds a text to that of a field.
    void fillIn(const QString& sField, const QString& sText)
    {
        driver->tap(sField);
        driver->type(sText);
        // A tap beside the window in which the player types closes it.
        driver->tap(QPointF(10, 700));
        driver->wait(0.5);
    }
    // Writes a press release with the title "Hello", and does not save it yet.
    void writeHello()
    {
        tap(u"BLOG"_s);
        tap(u"writeRelease"_s);
        fillIn(u"releaseHeader"_s, u"Hello"_s);
        fillIn(u"releaseBody"_s, u"We have won."_s);
    }
    // Publishes it, and opens it in the list.
    void publishHello()
    {
        writeHello();
        tap(u"saveRelease"_s);
        tap(u"Hello"_s);
    }
    // Leaves the blog, and opens it again.
    void reopenBlog()
    {
        tap(u"TABLE"_s);
        tap(u"BLOG"_s);
    }
    // Opens the league's screen for a club that plays in none.
    void comeWithoutLeague()
    {
        MenuController::getInstance()->goToHome();
        DataStorage::getInstance()->setLeague(nullptr);
        MenuController::getInstance()->goToUser(classOf<GUIScreenLeague>());
        driver->wait(2);
    }
    void shotAll(const QString& sSize)
    {
        shot(u"league-table"_s + sSize);
        tap(u"BLOG"_s);
        tap(u"REWARDS"_s);
        shot(u"league-blog"_s + sSize);
        openPlayOffs();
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
    // A number that is too high becomes that of the last league, 3, also when 3 is there already.
    for (const QString& sBefore : {u"League 2"_s, u"League 3"_s}) {
        driver->tap(sBefore);
        driver->type(u"9999\n"_s);
        EXPECT_TRUE(driver->sees(u"League 3"_s));
    }
    driver->tap(u"League 3"_s);
    driver->type(u"1\n"_s);
    driver->tap(u"SHOW"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"LEAGUE 1, DIVISION 1"_s));
    // These clubs play in the own league, the first division of league 2.
    EXPECT_FALSE(driver->sees(u"Harbour Rovers"_s));
    EXPECT_FALSE(driver->sees(u"Nordvik BK"_s));
    openNavigation();
    driver->tap(u"BACK"_s);
    driver->wait(2);
    // A row of the table leads to its club, by a tap on its goals as well as on its name.
    const QPointF name(driver->placeOf(u"TABLE"_s).x(), driver->placeOf(u"24 : 3"_s).y());
    driver->tap(u"24 : 3"_s);
    EXPECT_TRUE(arrivesAt(u"opponent"_s, 10));
    MenuController::getInstance()->goToUser(classOf<GUIScreenLeague>());
    driver->wait(2);
    driver->tap(name);
    EXPECT_TRUE(arrivesAt(u"opponent"_s, 10));
}

TEST_F(LeagueTest, OnlyWhoIsInactiveHasARedName)
{
    constexpr int Inactive = 605;
    Value row = host.rows().byId(u"league"_s, Inactive);
    row.set(u"v_inactive"_s, 1);
    host.gateway().outdate(u"getData"_s, u"getLeague"_s);
    driver->wait(35);
    reopenBlog();
    tap(u"TABLE"_s);
    const QString sInactive = row[u"club_name"_s].toText();
    const auto texts = parts<GUIText>(parts<GUILeagueList>().front());
    const auto colorOf = [](const Ref<GUIText>& text) { return text->styleGUIText()->nColor; };
    EXPECT_EQ(std::ranges::count(texts, UtilsColor::COLOR_RED, colorOf), 1);
    const auto find = [&](const QString& sName) { return *std::ranges::find(texts, sName, &GUIText::sText); };
    constexpr Rgb Grey = 0x70777C;
    EXPECT_EQ(colorOf(find(u"Harbour Rovers"_s)), Grey);
    const Ref<GUIText> inactive = find(sInactive);
    EXPECT_EQ(colorOf(inactive), UtilsColor::COLOR_RED);
    driver->tap(inactive.get());
    driver->wait(0.5);
    shot(u"league-inactive"_s);
    EXPECT_TRUE(driver->sees(u"This club is inactive."_s));
}

TEST_F(LeagueTest, TheBackKeyEndsTheTypingAndThenClosesTheBubble)
{
    openNavigation();
    // Returns whether the bubble is still open then.
    const auto back = [this] {
        Application::getInstance()->dispatchEvent(Event(Application::BACK));
        driver->wait(1);
        return driver->sees(u"SHOW"_s);
    };
    driver->tap(u"League 2"_s);
    driver->type(u"3"_s);
    EXPECT_TRUE(back());
    EXPECT_TRUE(driver->sees(u"League 3"_s));
    EXPECT_TRUE(parts<GUIWindowMobileInput>().empty());
    EXPECT_FALSE(back());
}

// The player shares his screen with another app while a bubble is open, and while it is closed.
TEST_F(WideLeagueTest, ABubbleStaysOnTheStage)
{
    const auto left = [this] {
        return parts<GUIContextLeagueSelectorMaster>().at(0)->getContainer()->bounds(nullptr).left();
    };
    openNavigation();
    const double xWide = left();
    driver->resize({1280, 960});
    // The bubble's outline may lie on the stage's edge.
    constexpr double Outline = 1;
    EXPECT_GE(left(), -Outline);
    // Closes the bubble.
    tap(QPointF(5, 5));
    driver->resize({2400, 1080});
    openNavigation();
    EXPECT_EQ(left(), xWide);
}

// The same number in another country is another league.
TEST_F(LeagueTest, OnlyTheOwnBlogCanBeWrittenIn)
{
    tap(u"BLOG"_s);
    EXPECT_TRUE(driver->sees(u"writeRelease"_s));
    openNavigation();
    driver->tap(u"Germany"_s);
    tap(u"SHOW"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"LEAGUE 2, DIVISION 1"_s));
    tap(u"BLOG"_s);
    EXPECT_FALSE(driver->sees(u"writeRelease"_s));
}

TEST_F(LeagueTest, MatchDaysLeadToClubsAndReports)
{
    // The own match of the last day, and another one.
    tapInDays(u"1 : 0"_s);
    shot(u"league-own-report"_s);
    EXPECT_TRUE(driver->sees(u"HARBOUR ROVERS"_s));
    tap(u"League"_s);
    tapInDays(u"3 : 3"_s);
    shot(u"league-other-report"_s);
    EXPECT_TRUE(driver->sees(u"CLAIRMONT"_s));
    EXPECT_TRUE(driver->sees(u"FK TREŠNJEVAC"_s));
    tap(u"BACK"_s);
    tapInDays(u"Wisna Brzozów"_s);
    EXPECT_TRUE(driver->sees(u"VISITING KS WISNA BRZOZÓW"_s));
}

TEST_F(LeagueTest, MatchDaysFollowTheResults)
{
    // Whether match day 11 shows when its matches begin, and no results yet.
    const auto isToCome = [&] {
        const auto lines = parts<TextLine>(parts<GUIInfoMatchDay>().at(11 - 1));
        return std::ranges::any_of(lines, [](const auto& line) { return line->shownText().trimmed() == u"18:30"; });
    };
    EXPECT_TRUE(isToCome());
    // In two days match days 11 and 12 are played. Then 12 stands where 10 has stood: above the next one.
    constexpr double TwoDays = 2 * 24 * 3600 * 1000.0;
    driver->clock.sleep(TwoDays);
    const auto yOf = [&](int nDay) { return driver->placeOf(parts<GUIInfoMatchDay>().at(nDay - 1).get()).y(); };
    const double yLast = yOf(10);
    EXPECT_TRUE(driver->waitFor([&] { return !isToCome(); }, 120));
    driver->wait(5);
    EXPECT_EQ(yOf(12), yLast);
}

// The menu's point of the screen that is shown does nothing.
TEST_F(LeagueTest, AnotherScreenAndBackLeadsHomeFromAnotherLeague)
{
    goToLeague(1);
    const int nReads = host.count(u"getData getLeague"_s);
    tap(u"League"_s);
    EXPECT_TRUE(driver->sees(u"LEAGUE 1, DIVISION 1"_s));
    EXPECT_EQ(host.count(u"getData getLeague"_s), nReads);
    tap(u"Schedule"_s);
    tap(u"League"_s);
    EXPECT_TRUE(driver->sees(u"LEAGUE 2, DIVISION 1"_s));
}

TEST_F(LeagueTest, ThePlayerFollowsHisClubIntoItsNextLeague)
{
    Value own = host.rows().byId(u"league"_s, DataStorage::dataLeague()->id());
    const auto moveTo = [&](int nLayer) {
        own.set(u"layer"_s, nLayer);
        host.gateway().push(u"league"_s, own);
        driver->wait(35);
    };
    // A player who looks at another league stays there.
    goToLeague(3);
    moveTo(1);
    EXPECT_TRUE(driver->sees(u"LEAGUE 3, DIVISION 1"_s));
    tap(u"Schedule"_s);
    tap(u"League"_s);
    EXPECT_TRUE(driver->sees(u"LEAGUE 1, DIVISION 1"_s));
    moveTo(2);
    EXPECT_TRUE(driver->sees(u"LEAGUE 2, DIVISION 1"_s));
}

TEST_F(LeagueTest, AnotherLeagueGoesOnWithTheNextSeason)
{
    goToLeague(3);
    Value game = host.rows().row(u"v_config_game"_s);
    const int season = game[u"season_current"_s].toInt() + 1;
    game.set(u"season_current"_s, season);
    host.gateway().push(u"v_config_game"_s, game);
    host.gateway().push(u"league"_s, host.rows().byId(u"league"_s, DataStorage::dataLeague()->id()));
    driver->wait(70);
    EXPECT_TRUE(driver->sees(u"LEAGUE 3, DIVISION 1"_s));
    const auto& requests = host.requests();
    const auto asked = std::ranges::find_if(requests.rbegin(), requests.rend(), [](const GameHost::Request& request) {
        return request.name.startsWith(u"getData getLeague"_s);
    });
    ASSERT_NE(asked, requests.rend());
    EXPECT_EQ(asked->arguments.last()[u"season"_s].toInt(), season);
    EXPECT_EQ(asked->arguments.last()[u"layer"_s].toInt(), 3);
}

// When all league matches are played, the clubs behind the promoted ones play for the places that are left above.
TEST_F(LeagueTest, ShowsThePlayOffsWhileTheyRun)
{
    openPlayOffs();
    EXPECT_TRUE(driver->sees(u"If the season ended today"_s));
    for (Value match : host.rows().table(u"match"_s))
        if (match[u"match_type"_s].toText() == u"league")
            match.set(u"played"_s, 1);
    // After each match day the gateway tells that matches must be read anew.
    host.gateway().outdate(u"getData"_s, u"matches"_s);
    driver->wait(65);
    shot(u"league-playoffs-run"_s);
    EXPECT_TRUE(driver->sees(u"for the free places"_s));
}

// Between two seasons a league may have no clubs for a while.
TEST_F(LeagueTest, PlayOffsShowTheClubsAsSoonAsThereAreAny)
{
    const QString sNote = u"If the season ended today"_s;
    openPlayOffs();
    const double yNote = driver->placeOf(sNote).y();
    const QList<Value> clubs = host.rows().table(u"league"_s);
    bool bIsEmpty = true;
    host.gateway().on(u"getData getLeague"_s, [&](const Call&, Answer& answer) {
        for (const Value& club : bIsEmpty ? QList<Value>() : clubs)
            answer.add(u"league"_s, club);
    });
    const auto readAnew = [&] {
        for (const QString& sWhat : {u"getLeague"_s, u"matches"_s})
            host.gateway().outdate(u"getData"_s, sWhat);
        driver->wait(65);
    };
    readAnew();
    shot(u"league-playoffs-empty"_s);
    EXPECT_FALSE(driver->sees(sNote));
    EXPECT_FALSE(driver->sees(u"Nordvik BK"_s));
    bIsEmpty = false;
    readAnew();
    EXPECT_EQ(driver->placeOf(sNote).y(), yNote);
}

TEST_F(LeagueTest, NewsLeadsToItsPage)
{
    const QString sReleaseInBlog = u"A new stand"_s;
    UserEventJumpLink::create(u"games_league_blog"_s)->jump();
    driver->wait(2);
    EXPECT_TRUE(driver->sees(sReleaseInBlog));
    UserEventJumpLink::create(u"games_league_relegation"_s)->jump();
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"Promotion play-offs"_s));
    EXPECT_FALSE(driver->sees(sReleaseInBlog));
}

// The scorers are read only when the player turns to them.
TEST_F(LeagueTest, ShowsWhoScoresMost)
{
    tap(u"REWARDS"_s);
    EXPECT_TRUE(driver->sees(u"Promotion bonus"_s));
    EXPECT_EQ(host.count(u"getElements best_scorer"_s), 0);
    turnToNextPage();
    EXPECT_TRUE(driver->sees(u"Goals by team"_s));
    turnToNextPage();
    EXPECT_TRUE(driver->sees(u"Goals by player"_s));
    shot(u"league-scorers"_s);
    // A finger that goes upwards moves the list, and turns no page.
    dragPage({-40, -200});
    shot(u"league-scorers-end"_s);
    EXPECT_TRUE(driver->sees(u"Goals by player"_s));
    // Coming back to the page reads nothing anew.
    turnBack();
    turnToNextPage();
    EXPECT_EQ(host.count(u"getElements best_scorer"_s), 1);
    EXPECT_EQ(host.count(u"getElement player"_s), 10);

    // The footballers score on while the player looks at the list.
    for (Value player : host.rows().table(u"player"_s))
        grow(player, u"goals_league"_s, 100);
    host.gateway().outdate(u"getData"_s, u"matches"_s);
    driver->wait(65);
    EXPECT_EQ(host.count(u"getElements best_scorer"_s), 2);
    shot(u"league-scorers-later"_s);
}

// One of the ten footballers is refused at first, and comes after the others.
TEST_F(LeagueTest, ScorersKeepTheirOrderWhenOneIsReadAgain)
{
    bool bIsRefused = false;
    host.alter([&](const QString& call, Value& answer) {
        if (!call.startsWith(u"getElement player") || std::exchange(bIsRefused, true))
            return;
        Answer refusal;
        refusal.refuse(u"text_error_general"_s);
        answer = refusal.toValue(host.time());
    });
    tap(u"REWARDS"_s);
    turnToNextPage();
    turnToNextPage();
    tap(u"tryAgain"_s);
    driver->wait(1);
    const auto cells = parts<GUIDataGridCell_TopScorer>(currentScreen());
    ASSERT_FALSE(cells.empty());
    const auto highest = std::ranges::min(cells, {}, [](const auto& cell) {
        return cell->rectTo(Stage::getInstance(), {0, 0, 1, 1}).y();
    });
    EXPECT_EQ(highest->oSort().toInt(), 1);
}

TEST_F(LeagueTest, APressReleaseWaitsInItsFieldsUntilItIsSaved)
{
    tap(u"BLOG"_s);
    // DISCARD appears where WRITE was, and must not take the second of two quick taps.
    const QPointF write = driver->placeOf(u"writeRelease"_s);
    driver->tap(write);
    tap(write);
    fillIn(u"releaseHeader"_s, u"Hello"_s);
    fillIn(u"releaseBody"_s, u"ab"_s);
    // Too short to be sent.
    tap(u"saveRelease"_s);
    EXPECT_TRUE(driver->sees(u"Text: At least 3 characters"_s));
    EXPECT_EQ(host.count(SaveRelease), 0);

    // The headline takes 40 letters.
    fillIn(u"releaseHeader"_s, QString(40, u'o'));
    EXPECT_TRUE(driver->sees(u"Hello"_s + QString(35, u'o')));
    EXPECT_FALSE(driver->sees(QString(37, u'o')));

    // An unfinished release waits for the player, and a refused one stays in its fields.
    reopenBlog();
    fillIn(u"releaseBody"_s, u"c <b>bold</b>"_s);
    host.fail(GameHost::Fault::Refusal, SaveRelease);
    tap(u"saveRelease"_s);
    shot(u"league-write"_s);
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    // While the release is being saved, it takes no more text, and SAVE no second tap.
    host.delayCalls(2000);
    driver->tap(u"saveRelease"_s);
    driver->type(u"later"_s);
    driver->tap(u"saveRelease"_s);
    driver->wait(4);
    EXPECT_EQ(host.count(SaveRelease), 2);
    host.delayCalls(0);
    reopenBlog();
    tap(u"Hello"_s);
    shot(u"league-written"_s);
    EXPECT_TRUE(driver->sees(u"abc <b>bold</b>"_s));
}

TEST_F(LeagueTest, APressReleaseIsChanged)
{
    publishHello();
    tap(u"editRelease"_s);
    fillIn(u"releaseHeader"_s, u" again"_s);
    tap(u"discardRelease"_s);
    EXPECT_FALSE(driver->sees(u"Hello again"_s));
    // Saving the same text again doesn't mark the release as edited.
    tap(u"editRelease"_s);
    tap(u"saveRelease"_s);
    EXPECT_EQ(host.count(SaveRelease), 1);
    tap(u"editRelease"_s);
    fillIn(u"releaseHeader"_s, u" again"_s);
    tap(u"saveRelease"_s);
    reopenBlog();
    EXPECT_TRUE(driver->sees(u"Hello again"_s));
}

TEST_F(LeagueTest, WhoLeavesTheBlogStillReadsThatADeletionWasRefused)
{
    publishHello();
    tap(u"deleteRelease"_s);
    tap(u"CANCEL"_s);
    EXPECT_TRUE(driver->sees(u"Hello"_s));
    host.fail(GameHost::Fault::Refusal, SaveRelease);
    tap(u"deleteRelease"_s);
    host.delayCalls(2000);
    driver->tap(u"OK"_s);
    driver->tap(u"TABLE"_s);
    driver->wait(4);
    host.delayCalls(0);
    host.fail(GameHost::Fault::None);
    shot(u"league-refused"_s);
    tap(u"OK"_s);
    tap(u"BLOG"_s);
    tap(u"Hello"_s);
    tap(u"deleteRelease"_s);
    tap(u"OK"_s);
    EXPECT_FALSE(driver->sees(u"Hello"_s));
    reopenBlog();
    EXPECT_FALSE(driver->sees(u"Hello"_s));
}

TEST_F(LeagueTest, AnUnfinishedPressReleaseWaitsForTheNextLoginOfItsWriter)
{
    const auto openBlog = [this] {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"league"_s));
        driver->wait(3);
        // Closes the greeting of a new club.
        for (const Ref<GUIWindowCloseButton>& cross : parts<GUIWindowCloseButton>(GameController::spWindows()))
            tap(cross.get());
        tap(u"BLOG"_s);
    };
    const QString sBody = u"We have won again"_s;
    tap(u"BLOG"_s);
    tap(u"writeRelease"_s);
    fillIn(u"releaseBody"_s, sBody);
    game().logout(ForgetLogin);
    // Another manager logs in on this phone. Here Ingrid even has Robin's club.
    Value other = host.rows().row(u"account.ingrid"_s);
    const Value robin = host.rows().row(u"account.own"_s);
    for (const auto& [column, value] : robin.members())
        if (!other.has(column))
            other.set(column, value);
    other.set(u"status"_s, u"active");
    host.rows().add(u"login"_s, Value::record({{u"account_id"_s, other[u"account_id"_s]},
                                               {u"password"_s, u"kickoff"},
                                               {u"token"_s, u"ingrids-login"}}));
    ASSERT_TRUE(logIn(u"Ingrid"_s));
    openBlog();
    EXPECT_FALSE(driver->sees(sBody));
    game().logout(ForgetLogin);
    ASSERT_TRUE(logIn());
    openBlog();
    EXPECT_TRUE(driver->sees(sBody));
    EXPECT_TRUE(driver->sees(u"saveRelease"_s));
}

TEST_F(LeagueTest, APressReleaseThatIsRefusedAfterThePlayerHasLeftCanBeMended)
{
    const QString sBody = u"We have won again"_s;
    const auto saveAndLeave = [&] {
        host.delayCalls(2000);
        driver->tap(u"saveRelease"_s);
        driver->tap(u"TABLE"_s);
        driver->wait(0.5);
    };
    tap(u"BLOG"_s);
    tap(u"writeRelease"_s);
    fillIn(u"releaseBody"_s, sBody);
    host.fail(GameHost::Fault::Refusal, SaveRelease);
    saveAndLeave();
    driver->wait(4);
    host.delayCalls(0);
    host.fail(GameHost::Fault::None);
    tap(u"OK"_s);
    tap(u"BLOG"_s);
    EXPECT_TRUE(driver->sees(sBody));
    EXPECT_TRUE(driver->sees(u"saveRelease"_s));

    // The player is back before the answer. The release has been saved by then, so he can't save it a second time.
    saveAndLeave();
    driver->tap(u"BLOG"_s);
    driver->wait(8);
    host.delayCalls(0);
    shot(u"league-saved-meanwhile"_s);
    EXPECT_FALSE(driver->sees(u"saveRelease"_s));
    EXPECT_EQ(host.count(SaveRelease), 2);
}

// The answer to a new release is lost. The list comes anew, with the release in it, before the client knows that.
TEST_F(LeagueTest, AReleaseWhoseAnswerIsLostIsPublishedOnce)
{
    const auto releases = [this] {
        return std::ranges::count_if(parts<GUICollapsableNewsContainer>(),
                                     [](const auto& box) { return box->release()->header == u"Hello"; });
    };
    writeHello();
    host.fail(GameHost::Fault::LostAnswer, SaveRelease);
    // To find out whether the release was saved, the client reads all anew. That fails, too, until the list has come.
    host.fail(GameHost::Fault::HangUp, u"getData main"_s);
    driver->tap(u"saveRelease"_s);
    ASSERT_TRUE(driver->waitFor([&] { return host.count(SaveRelease) > 0; }, 5));
    host.fail(GameHost::Fault::None, SaveRelease);
    host.gateway().outdate(u"getData"_s, u"leaguePressRelease"_s);
    driver->wait(40);
    host.fail(GameHost::Fault::None);
    driver->wait(20);
    EXPECT_EQ(releases(), 1);
}

// The client finds out that the release is published, and looks for its id in the list. The answer that tells it so
// also brings news of the list, for which that is read anew meanwhile.
TEST_F(LeagueTest, AReleaseWhoseIdIsLookedForCannotBePublishedAgain)
{
    const QString sStores = u"getData main"_s;
    writeHello();
    host.fail(GameHost::Fault::LostAnswer, SaveRelease);
    const int nBefore = host.count(sStores);
    driver->tap(u"saveRelease"_s);
    ASSERT_TRUE(driver->waitFor([&] { return host.count(sStores) > nBefore; }, 5));
    host.fail(GameHost::Fault::None);
    host.gateway().outdate(u"getData"_s, u"leaguePressRelease"_s);
    driver->wait(5);
    EXPECT_FALSE(driver->sees(u"saveRelease"_s));
    shot(u"league-id-found"_s);
    EXPECT_TRUE(driver->sees(u"Hello"_s));
}

TEST_F(LeagueTest, AClubWithoutALeagueChoosesOneAndMayHaveToWait)
{
    const Value wish = Value::record({{u"ccode"_s, u"FR"}, {u"lcode"_s, u"fr_FR"}, {u"status"_s, u"waiting"}});
    comeWithoutLeague();
    host.gateway().on(u"processData allocate"_s, [&](const Call&, Answer& answer) {
        answer.add(u"result"_s, Value::record({{u"value"_s, wish}}));
        answer.withhold(u"league"_s);
    });
    driver->tap(u"France"_s);
    // A player who has not named himself and his club yet is asked to do so first.
    DataStorage::dataAccount()->v_allocation_ready = false;
    tap(u"JOIN"_s);
    shot(u"league-names"_s);
    driver->type(u"\n"_s);
    driver->tap(u"OK"_s);
    driver->wait(2);
    EXPECT_EQ(host.count(u"processData allocate"_s), 0);
    tap(u"JOIN"_s);
    shot(u"league-waiting"_s);
    EXPECT_FALSE(driver->sees(u"JOIN"_s));
    EXPECT_TRUE(driver->sees(u"France"_s));

    // When there is room in France, the club joins by itself: from here on the answer has the league.
    host.gateway().on(u"processData allocate"_s, [](const Call&, Answer&) {});
    Value ready = wish.copyOfMembers();
    ready.set(u"status"_s, u"ready");
    host.rows().row(u"v_league_allocation"_s).set(u"delayedAllocation"_s, ready);
    comeWithoutLeague();
    EXPECT_TRUE(driver->sees(u"TABLE"_s));
    EXPECT_EQ(host.count(u"processData allocate"_s), 2);
}

TEST_F(LeagueTest, WhoHasJoinedSeesHisClubInTheLeagueThoughTheAnswerIsLost)
{
    host.fail(GameHost::Fault::LostAnswer, u"processData allocate"_s);
    const auto join = [this](const QString& sCountry) {
        Value account = host.rows().row(u"account.own"_s);
        account.set(u"host_seeks_league"_s, true);
        comeWithoutLeague();
        driver->tap(sCountry);
        tap(u"JOIN"_s);
        driver->wait(10);
    };
    // His club is here already, and the league opens at once.
    join(u"International"_s);
    EXPECT_TRUE(driver->sees(DataStorage::dataClub()->name));
    // The order to build the game anew is lost with the answer, and all that the client knows names the former country.
    join(u"Germany"_s);
    open<GUIScreenLeague>();
    EXPECT_TRUE(driver->sees(DataStorage::dataClub()->name));
}

// A setting that he has changed on another phone builds the screen anew.
TEST_F(LeagueTest, WhoNamesHisClubGoesOnWhenTheScreenIsBuiltAnew)
{
    DataStorage::dataAccount()->v_allocation_ready = false;
    comeWithoutLeague();
    driver->find(u"CHOOSE YOUR MANAGER NAME"_s);
    driver->type(u"Kim\n"_s);
    driver->wait(1);
    ASSERT_TRUE(driver->sees(u"Kim"_s));
    game().rebuild();
    driver->wait(2);
    EXPECT_EQ(parts<GUIWindowQuestManagerClubName>().size(), 1);
    EXPECT_TRUE(driver->sees(u"Kim"_s));
}

TEST_F(LeagueTest, ALeagueMayHaveManyLanguages)
{
    Value offer = host.rows().row(u"v_league_allocation"_s);
    Value languages = Value::list({});
    for (const QString& sRegion : {u"US"_s, u"DE"_s, u"FR"_s, u"ES"_s, u"IT"_s, u"PL"_s, u"TR"_s, u"NL"_s, u"PT"_s})
        languages.append(u"xx_"_s + sRegion);
    Value league =
        Value::record({{u"qd"_s, Value::list({u"NL"})}, {u"lcode"_s, languages}, {u"bestLcode"_s, u"xx_PL"}});
    offer.set(u"suggestedLeague"_s, league);
    // A player who has not named himself and his club yet is asked to as soon as the screen opens.
    DataStorage::dataAccount()->v_allocation_ready = false;
    comeWithoutLeague();
    driver->find(u"CHOOSE YOUR MANAGER NAME"_s);
    driver->type(u"\n"_s);
    driver->tap(u"OK"_s);
    driver->wait(2);
    DataStorage::dataAccount()->v_allocation_ready = true;
    shot(u"league-languages"_s);
    // The switch of a language stands before its name.
    driver->tap(driver->placeOf(u"PT"_s) - QPointF(60, 0));
    driver->tap(u"JOIN"_s);
    driver->wait(2);
    const auto join = std::ranges::find(host.requests(), u"processData allocate"_s, &GameHost::Request::name);
    ASSERT_NE(join, host.requests().end());
    EXPECT_EQ(join->arguments.last()[u"lcode"_s].toText(), u"xx_PT");
}

TEST_F(LeagueTest, WhoLosesAPromisedPlaceInALeagueCanTryAgain)
{
    Value offer = host.rows().row(u"v_league_allocation"_s);
    offer.set(u"delayedAllocation"_s,
              Value::record({{u"ccode"_s, u"FR"}, {u"lcode"_s, u"fr_FR"}, {u"status"_s, u"ready"}}));
    host.fail(GameHost::Fault::Refusal, u"processData allocate"_s);
    comeWithoutLeague();
    tap(u"OK"_s);
    shot(u"league-gone"_s);
    host.fail(GameHost::Fault::None);
    driver->tap(u"JOIN"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"TABLE"_s));
}

// The player has read the match days just before the match ended. They are read again, however new they are.
TEST_F(LeagueTest, AMatchDayShowsItsResultsAsSoonAsItIsOver)
{
    const Value next = Value::record(
        {{u"match_type"_s, u"league"}, {u"played"_s, 0}, {u"club_2_id"_s, DataStorage::dataClub()->club_id}});
    Value match = host.rows().matching(u"match"_s, next).value(0);
    match.set(u"played"_s, 1);
    match.set(u"goals_1"_s, 9);
    match.set(u"goals_2"_s, 8);
    EXPECT_FALSE(driver->sees(u"9 : 8"_s));
    host.gateway().outdate(u"getData"_s, u"matches"_s);
    driver->wait(35);
    EXPECT_TRUE(driver->sees(u"9 : 8"_s));
}

TEST_F(LeagueTest, APressReleaseIsDeletedAtTheSecondTry)
{
    publishHello();
    for (const GameHost::Fault fault : {GameHost::Fault::Refusal, GameHost::Fault::HangUp}) {
        host.fail(fault, SaveRelease);
        // The first OK answers the question, and the second one closes the message that it has failed.
        for (const QString& sSpot : {u"deleteRelease"_s, u"OK"_s, u"OK"_s})
            tap(sSpot);
        EXPECT_TRUE(driver->sees(u"Hello"_s));
    }
    host.fail(GameHost::Fault::None);
    for (const QString& sSpot : {u"deleteRelease"_s, u"OK"_s})
        tap(sSpot);
    EXPECT_FALSE(driver->sees(u"Hello"_s));
}

// Neither the answer to the new release comes, nor the list by which the client would find out whether it is published.
// Once the list is there, the player cannot publish the same text again.
TEST_F(LeagueTest, AReleaseThatIsFoundInTheListIsNoLongerWritten)
{
    const QString sList = u"getData leaguePressRelease"_s;
    writeHello();
    host.fail(GameHost::Fault::LostAnswer, SaveRelease);
    host.fail(GameHost::Fault::Refusal, sList);
    driver->tap(u"saveRelease"_s);
    driver->wait(3);
    host.fail(GameHost::Fault::None);
    tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(u"saveRelease"_s));
    tap(u"tryAgain"_s);
    EXPECT_FALSE(driver->sees(u"saveRelease"_s));
    tap(u"Hello"_s);
    EXPECT_TRUE(driver->sees(u"We have won."_s));
    EXPECT_EQ(host.count(SaveRelease), 1);
}
