#include "core/util/GLocale.h"
#include "frame/GameLayer.h"
#include "frame/news/GUIUserEventsIconBar.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeState.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Torvel1on1State.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "play/Play.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"
#include "views/torvel1on1/screens/challenges/GUIScreenChallenges.h"

namespace {

using State = Torvel1on1State;

// The seconds after which the client has surely asked for news.
constexpr double UntilNews = 30;
// The tab beside the schedule that tells of a one-on-one.
constexpr int OneOnOneTab = 2;

// The player's one-on-ones: single matches (State::Adhoc) and cups (State::Cup), which the gateway calls chains. The
// standard cups have 3, 6, 9 and 12 rounds; cup1 is the second of them, and cup2 the third.
class ChallengesTest : public Play {
protected:
    explicit ChallengesTest(const QSize& size = {1280, 720}) : Play(size) {}

    // Whether the single match or the cup comes to that state in time.
    bool becomes(State::Contest contest, State::State state, double seconds = 60)
    {
        return driver->waitFor([&] { return State().state(contest) == state; }, seconds);
    }
    // Returns what opens the screen ready to challenge that club.
    Value rival(const QString& name)
    {
        const Value club = host.rows().matching(u"club"_s, Value::record({{u"name"_s, name}})).value(0);
        return Value::record(
            {{u"club_id"_s, club[u"club_id"_s]}, {u"club_db"_s, club[u"club_db"_s]}, {u"club_name"_s, name}});
    }
    // Goes one step back by each of the two ways: the button on the page, and the phone's Back key.
    void stepBack(bool bByKey)
    {
        if (!bByKey)
            return tap(u"back"_s);
        Application::getInstance()->dispatchEvent(Event(Application::BACK));
        driver->wait(1);
    }
    static qint64 matchPoints() { return DataStorage::dataVirtualClubResources()->matchpoints; }

    void shotAll(const QString& size)
    {
        open<GUIScreenChallenges>();
        shot(u"challenges"_s + size);
        tap(u"choose_adhoc"_s);
        shot(u"challenges-choice"_s + size);
        tap(u"auto"_s);
        shot(u"challenges-search"_s + size);
        tap(u"back"_s);
        tap(u"direct"_s);
        shot(u"challenges-clubs"_s + size);
        tap(u"Ingrid"_s);
        shot(u"challenges-options"_s + size);
        while (driver->sees(u"back"_s))
            tap(u"back"_s);
        tap(u"choose_cup"_s);
        shot(u"challenges-cups"_s + size);
        tap(u"cup2"_s);
        shot(u"challenges-cup-gold"_s + size);
        tap(u"round4"_s);
        shot(u"challenges-stake"_s + size);
    }
};

class WideChallengesTest : public ChallengesTest {
protected:
    WideChallengesTest() : ChallengesTest({2400, 1080}) {}
};

} // namespace

TEST_F(ChallengesTest, Looks) { shotAll({}); }
TEST_F(WideChallengesTest, Looks) { shotAll(u"-2400"_s); }

TEST_F(ChallengesTest, AClubAcceptsAndTheMatchIsPlayed)
{
    open<GUIScreenChallenges>(rival(u"Nordvik BK"_s));
    const qint64 before = matchPoints();
    // Two quick taps send one challenge, which costs two match points.
    const QPointF pay = driver->placeOf(u"pay_mp"_s);
    driver->tap(pay);
    driver->tap(pay);
    driver->wait(1);
    EXPECT_EQ(host.count(u"processData torvel1on1 invite"_s), 1);
    EXPECT_EQ(matchPoints(), before - 2);
    EXPECT_EQ(State().state(State::Adhoc), State::Challenge);
    shot(u"challenges-pending"_s);

    ASSERT_TRUE(becomes(State::Adhoc, State::Match));
    driver->wait(1);
    shot(u"challenges-accepted"_s);
    EXPECT_TRUE(driver->sees(u"LINE-UP"_s));
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"LIVE"_s); }, 200));
    // By then the match has begun.
    driver->wait(90);
    // A sign beside the clock says that it runs six times as fast.
    const auto minute = [] { return MatchObserverHandler::gObserver()->timeState()->timeStateData().nMinutes; };
    const int nBefore = minute();
    driver->wait(60);
    EXPECT_EQ(minute() - nBefore, 6);
    shot(u"challenges-running"_s);
    ASSERT_TRUE(becomes(State::Adhoc, State::Played, 1200));
    // The screen offers the next challenge at once.
    EXPECT_TRUE(driver->sees(u"auto"_s));
    tap(u"back"_s);
    shot(u"challenges-played"_s);
    tap(u"details_adhoc"_s);
    shot(u"challenges-previous"_s);
}

// Without a whole name of the club the game looks for an opponent. The player then pays only for himself.
TEST_F(ChallengesTest, AChallengeWithoutAClubIsASearch)
{
    Value nobody = rival(u"Nordvik BK"_s);
    nobody.set(u"club_db"_s, u""_s);
    open<GUIScreenChallenges>(nobody);
    EXPECT_FALSE(driver->sees(u"\"NORDVIK BK\""_s));
    const qint64 before = matchPoints();
    tap(u"prepay"_s);
    const QPointF pay = driver->placeOf(u"pay_mp"_s);
    driver->tap(pay);
    driver->tap(pay);
    driver->wait(1);
    EXPECT_EQ(host.count(u"processData torvel1on1Matchmaking create"_s), 1);
    EXPECT_EQ(host.count(u"processData torvel1on1 invite"_s), 0);
    EXPECT_EQ(matchPoints(), before - 2);
}

// The search for a club finds the player's own one, too.
TEST_F(ChallengesTest, NobodyChallengesHimself)
{
    open<GUIScreenChallenges>(rival(host.rows().row(u"club.own"_s)[u"name"_s].toText()));
    EXPECT_TRUE(driver->sees(u"This club can't be challenged."_s));
    tap(u"pay_mp"_s);
    EXPECT_EQ(host.count(u"processData torvel1on1 invite"_s), 0);
}

// News of the club's one-on-ones may come at any time, and must not change what the player has chosen for a challenge.
TEST_F(ChallengesTest, WhatIsFilledInStaysUntilItIsSent)
{
    open<GUIScreenChallenges>(rival(u"Nordvik BK"_s));
    tap(u"penalty"_s);
    const auto tell = [this] {
        host.gateway().push(u"v_torvel1on1"_s, host.rows().row(u"v_torvel1on1"_s));
        driver->wait(UntilNews);
    };
    tell();
    host.fail(GameHost::Fault::Refusal, u"processData torvel1on1 invite"_s);
    tap(u"pay_mp"_s);
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    tell();
    tap(u"pay_mp"_s);
    EXPECT_EQ(State().state(State::Adhoc), State::Challenge);
    EXPECT_EQ(State().arrangement(State::Adhoc)->with_penalty, 1);
}

TEST_F(ChallengesTest, WhoSleepsOverHisMatchFindsItOver)
{
    const auto countsDown = [this] { return driver->sees(u"until the line-up closes"_s); };
    open<GUIScreenChallenges>(rival(u"Nordvik BK"_s));
    tap(u"pay_mp"_s);
    ASSERT_TRUE(driver->waitFor(countsDown, 60));
    Application::getInstance()->state(Qt::ApplicationSuspended);
    // In that time the line-up closes, and the match is played at six times the speed.
    driver->wait(1500);
    Application::getInstance()->state(Qt::ApplicationActive);
    EXPECT_TRUE(becomes(State::Adhoc, State::Played));
    driver->wait(1);
    EXPECT_FALSE(countsDown());
}

// In the later rounds of a cup a search for an opponent has no handicap. This cup is over, so its rounds don't count.
TEST_F(ChallengesTest, ACupThatIsOverTakesNoRuleAway)
{
    host.rows()
        .row(u"v_torvel1on1"_s)
        .set(u"running_torvel_1on1_chain"_s, Value::record({{u"torvel_1on1_chain_id"_s, 4},
                                                            {u"rounds"_s, 6},
                                                            {u"current"_s, 5},
                                                            {u"status"_s, u"lost"},
                                                            {u"type"_s, u"standard"},
                                                            {u"v_is_active"_s, false}}));
    open<GUIScreenChallenges>(Value::record({{u"bInitAdhoc"_s, true}}));
    tap(u"auto"_s);
    EXPECT_TRUE(driver->sees(u"handicap"_s));
}

TEST_F(ChallengesTest, ASearchIsCanceledOnlyAfterAQuestion)
{
    open<GUIScreenChallenges>(Value::record({{u"bInitAdhoc"_s, true}}));
    const qint64 before = matchPoints();
    tap(u"auto"_s);
    tap(u"pay_mp"_s);
    EXPECT_EQ(State().state(State::Adhoc), State::Searching);
    const Value search = host.rows().row(u"v_torvel1on1"_s)[u"running_torvel_1on1_matchmaking"_s];
    EXPECT_EQ(search[u"strength_type"_s].toText(), u"equal");
    shot(u"challenges-searching"_s);
    tap(u"cancel"_s);
    // In the question "abort" means no, and "accept" yes.
    tap(u"abort"_s);
    EXPECT_EQ(State().state(State::Adhoc), State::Searching);
    // So does the phone's Back key.
    tap(u"cancel"_s);
    stepBack(true);
    EXPECT_EQ(State().state(State::Adhoc), State::Searching);
    tap(u"cancel"_s);
    tap(u"accept"_s);
    EXPECT_EQ(State().state(State::Adhoc), State::Free);
    EXPECT_EQ(matchPoints(), before);
    EXPECT_TRUE(driver->sees(u"choose_adhoc"_s));
}

TEST_F(ChallengesTest, ACupIsPlayedRoundByRound)
{
    open<GUIScreenChallenges>();
    tap(u"choose_cup"_s);
    tap(u"cup1"_s);
    tap(u"startCup"_s);
    ASSERT_TRUE(State().hasActiveChain(u"standard"_s));
    EXPECT_EQ(State().chain()->rounds, 6);
    shot(u"cup-opponent"_s);
    tap(u"auto"_s);
    tap(u"pay_mp"_s);
    ASSERT_TRUE(becomes(State::Cup, State::Match));
    // By then the match has begun.
    driver->wait(400);
    shot(u"cup-running"_s);
    tap(u"round1"_s);
    shot(u"cup-round"_s);
    // A tap beside the round's bubble closes it.
    driver->tap(QPointF(5, 5));
    // With extra time and penalties it takes 25 minutes.
    ASSERT_TRUE(driver->waitFor([] { return !State().isBusy(State::Cup); }, 1500));
    driver->wait(1);
    shot(u"cup-after"_s);
    open<GUIScreenSchedule>();
    driver->wait(1);
    shot(u"cup-schedule"_s);
    parts<GUIScrollableTabSheet>().front()->select(OneOnOneTab);
    driver->wait(1);
    shot(u"challenges-cup-report"_s);
}

TEST_F(ChallengesTest, TheChosenCupBeginsAlsoIfNewsComeBeforeTheStart)
{
    open<GUIScreenChallenges>();
    tap(u"choose_cup"_s);
    tap(u"cup2"_s);
    host.gateway().push(u"v_torvel1on1"_s, host.rows().row(u"v_torvel1on1"_s));
    driver->wait(UntilNews);
    tap(u"startCup"_s);
    ASSERT_TRUE(State().hasActiveChain(u"standard"_s));
    EXPECT_EQ(State().chain()->rounds, 9);
}

// The gateway would refuse a second cup.
TEST_F(ChallengesTest, NoCupBeginsWhileOneOfTheOtherKindRuns)
{
    open<GUIScreenChallenges>();
    tap(u"choose_cup"_s);
    const auto canStart = [this] { return as<GUI_KQ_Button>(driver->find(u"startCup"_s))->bEnabled(); };
    EXPECT_TRUE(canStart());
    const auto tell = [this](bool bIsRunning) {
        Value row = host.rows().row(u"v_torvel1on1"_s).copyOfMembers();
        row.set(u"running_torvel_1on1_chain"_s, Value::record({{u"torvel_1on1_chain_id"_s, 4},
                                                               {u"rounds"_s, 5},
                                                               {u"status"_s, bIsRunning ? u"running"_s : u"lost"_s},
                                                               {u"type"_s, u"special"},
                                                               {u"v_is_active"_s, bIsRunning}}));
        host.gateway().push(u"v_torvel1on1"_s, row);
        driver->wait(UntilNews);
    };
    // The player begins a special cup on his tablet.
    tell(true);
    EXPECT_FALSE(canStart());
    tell(false);
    EXPECT_TRUE(canStart());
}

TEST_F(ChallengesTest, ACupThatIsLostIsSeenBesideTheNewOnes)
{
    open<GUIScreenChallenges>();
    tap(u"choose_cup"_s);
    tap(u"cup1"_s);
    tap(u"startCup"_s);
    ASSERT_TRUE(State().hasActiveChain(u"standard"_s));
    Value row = host.rows().row(u"v_torvel1on1"_s).copyOfMembers();
    Value chain = row[u"running_torvel_1on1_chain"_s].copyOfMembers();
    chain.set(u"status"_s, u"lost"_s);
    chain.set(u"v_is_active"_s, false);
    row.set(u"running_torvel_1on1_chain"_s, chain);
    host.gateway().push(u"v_torvel1on1"_s, row);
    ASSERT_TRUE(driver->waitFor([this] { return driver->sees(u"startCup"_s); }));
    shot(u"cup-lost"_s);
    EXPECT_TRUE(driver->sees(u"round6"_s));
}

TEST_F(ChallengesTest, BothWaysBackLeadThroughTheSteps)
{
    for (const bool bByKey : {false, true}) {
        SCOPED_TRACE(bByKey ? "key" : "button");
        open<GUIScreenChallenges>();
        tap(u"choose_adhoc"_s);
        tap(u"direct"_s);
        tap(u"Ingrid"_s);
        tap(u"penalty"_s);
        stepBack(bByKey);
        // The player has tapped the wrong club. What he has ticked stays.
        tap(u"Mateo"_s);
        const auto boxes = parts<GUI_KQ_CheckBox>();
        EXPECT_EQ(std::ranges::count_if(boxes, [](const auto& box) { return box->bIsSelected(); }), 1);
        for (const QString& sStep : {u"Ingrid"_s, u"auto"_s, u"choose_adhoc"_s}) {
            stepBack(bByKey);
            EXPECT_TRUE(driver->sees(sStep)) << qPrintable(sStep);
        }
    }
    stepBack(true);
    EXPECT_FALSE(as<GUIScreenChallenges>(currentScreen()));
}

// Whoever comes by a link has seen none of the steps before.
TEST_F(ChallengesTest, TheBackKeyLeadsBackToTheLink)
{
    open<GUIScreenSchedule>();
    open<GUIScreenChallenges>(rival(u"Nordvik BK"_s));
    stepBack(true);
    EXPECT_TRUE(as<GUIScreenSchedule>(currentScreen()));
    open<GUIScreenChallenges>(rival(u"Nordvik BK"_s));
    stepBack(false);
    stepBack(true);
    EXPECT_TRUE(driver->sees(u"auto"_s));
}

TEST_F(ChallengesTest, TheFormLeadsBackIntoTheCup)
{
    open<GUIScreenChallenges>();
    tap(u"choose_cup"_s);
    tap(u"startCup"_s);
    for (const bool bByKey : {false, true}) {
        tap(u"auto"_s);
        stepBack(bByKey);
        EXPECT_TRUE(driver->sees(u"auto"_s));
    }
    // The second of two quick taps doesn't give up the cup.
    tap(u"auto"_s);
    const QPointF back = driver->placeOf(u"back"_s);
    driver->tapAtOnce(back);
    driver->tapAtOnce(back);
    driver->wait(1);
    stepBack(true);
    EXPECT_TRUE(driver->sees(u"choose_cup"_s));
    EXPECT_TRUE(State().hasActiveChain());
}

// The button BACK gives up a cup that still waits for its first opponent, but only while the player has no challenge
// and no match.
TEST_F(ChallengesTest, BackDoesNotGiveUpACupWhileThereIsAMatch)
{
    const auto backLeadsToOverview = [this] {
        tap(u"back"_s);
        return driver->sees(u"details_cup"_s) || driver->sees(u"choose_cup"_s);
    };
    open<GUIScreenChallenges>();
    tap(u"choose_cup"_s);
    tap(u"startCup"_s);
    host.world().oneOnOne().challengePlayer(host.rows().byId(u"club"_s, rival(u"Nordvik BK"_s)[u"club_id"_s]));
    ASSERT_TRUE(becomes(State::Adhoc, State::Challenge));
    driver->wait(1);
    EXPECT_TRUE(backLeadsToOverview());
    ASSERT_TRUE(driver->waitFor([] { return !State().isBusy(); }, 400));
    tap(u"choose_cup"_s);
    tap(u"auto"_s);
    tap(u"pay_mp"_s);
    ASSERT_TRUE(becomes(State::Cup, State::Match));
    driver->wait(1);
    EXPECT_TRUE(backLeadsToOverview());
    EXPECT_TRUE(State().hasActiveChain());
    EXPECT_EQ(host.count(u"processData torvel1on1 cancelChain"_s), 0);
}

// A challenge may have its match before it is accepted. If it can't be taken back, the player can go on.
TEST_F(ChallengesTest, AChallengeWithAMatchStillWaits)
{
    const Value club = host.rows().row(u"club.own"_s), match = host.rows().row(u"match.next"_s);
    host.rows()
        .row(u"v_torvel1on1"_s)
        .set(u"running_torvel_1on1"_s, Value::record({{u"torvel_1on1_id"_s, 9},
                                                      {u"status"_s, u"pending"},
                                                      {u"type"_s, u"private"},
                                                      {u"club_1_id"_s, club[u"club_id"_s]},
                                                      {u"club_1_db"_s, club[u"club_db"_s]},
                                                      {u"v_match"_s, match}}));
    const auto waits = [this] { return driver->sees(GLocale::getLang(u"label_waiting_opponent"_s)); };
    open<GUIScreenChallenges>();
    EXPECT_TRUE(waits());
    shot(u"challenges-waiting"_s);
    tap(u"choose_adhoc"_s);
    EXPECT_TRUE(waits());
    shot(u"challenges-waiting-details"_s);
    host.fail(GameHost::Fault::Refusal, u"processData torvel1on1 cancel"_s);
    tap(u"cancel"_s);
    tap(u"accept"_s);
    tap(u"OK"_s);
    for (const Ref<GUI_KQ_Button>& button : parts<GUI_KQ_Button>())
        EXPECT_TRUE(button->bEnabled()) << qPrintable(button->name());
}

// Left to itself, the host soon has another manager challenge the player, but not while he plays a match.
TEST_F(ChallengesTest, NobodyChallengesWhoIsPlaying)
{
    constexpr int WhileItIsPlayed = 100 * 60, SoonAfterwards = 15 * 60;
    host.world().matches().kickOff(host.rows().row(u"match.next"_s), 0);
    open<GUIScreenChallenges>();
    const auto isChallenged = [] { return State().isChallenged(State::Adhoc); };
    EXPECT_FALSE(driver->waitFor(isChallenged, WhileItIsPlayed));
    EXPECT_TRUE(driver->waitFor(isChallenged, SoonAfterwards));
}

// The challenge keeps the player from anything else until it lapses after five minutes.
TEST_F(ChallengesTest, AnotherManagerChallengesThePlayer)
{
    open<GUIScreenChallenges>();
    host.world().oneOnOne().challengePlayer(host.rows().byId(u"club"_s, rival(u"Nordvik BK"_s)[u"club_id"_s]));
    ASSERT_TRUE(becomes(State::Adhoc, State::Challenge));
    driver->wait(1);
    shot(u"challenges-challenged"_s);
    EXPECT_TRUE(State().isChallenged(State::Adhoc));
    ASSERT_TRUE(driver->waitFor([] { return !State().isBusy(State::Adhoc); }, 400));
}

// A tap anywhere in the row lets the match count for the cup.
TEST_F(ChallengesTest, AnAcceptedMatchCanCountForTheCup)
{
    open<GUIScreenChallenges>();
    tap(u"choose_cup"_s);
    tap(u"cup1"_s);
    tap(u"startCup"_s);
    host.world().oneOnOne().challengePlayer(host.rows().byId(u"club"_s, rival(u"Nordvik BK"_s)[u"club_id"_s]));
    NotificationSystem::getInstance()->forceTick();
    driver->wait(1);
    ASSERT_TRUE(game().gameLayer()->userEvents()->openChallenge());
    driver->wait(1);
    tap(u"Counts for my cup"_s);
    shot(u"challenges-for-cup"_s);
    tap(u"payMatchPoints"_s);
    EXPECT_TRUE(becomes(State::Cup, State::Match));
}
