#include "game/match/MatchObserverHandler.h"

#include "core/timer/RemoteServiceTime.h"
#include "game/match/MatchEventParser.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/messages/ObserverMessage.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/stores/DataStorage.h"
#include "gateway/Game.h"
#include "runtime/base/ResetSingles.h"

namespace {

// Writes down what happens in a match, with its minute and side, of which 0 is the home side: "18' goal 0". What the
// client makes up for later, and does not tell as news, stands in brackets. Phases have short names: KO is a kick-off,
// INJ injury time, HT half-time, OT overtime and PS a penalty shoot-out.
struct Spectator : Object {
    void follow(MatchObserver* observer)
    {
        followed = observer;
        for (const Literal& type :
             {MatchTimeStateEvent::KICKOFF, MatchTimeStateEvent::HALFTIME, MatchTimeStateEvent::END,
              MatchTimeStateEvent::INJURY_TIME, MatchTimeStateEvent::OVERTIME, MatchTimeStateEvent::PENALTY,
              MatchTimeStateEvent::FINALIZE})
            observer->addEventListener(type, {this, &Spectator::onPhase});
        for (const Literal& type :
             {MatchEventParserEvent::KEY_EVENT_GOAL, MatchEventParserEvent::KEY_EVENT_RED_CARD,
              MatchEventParserEvent::KEY_EVENT_EXCHANGE, MatchEventParserEvent::LIVE_TICKER_RELOAD})
            observer->parser()->addEventListener(type, {this, &Spectator::onEvent});
    }
    void write(const QString& what, bool isLive)
    {
        const KQ_Struct_MatchTimeState& clock = followed->timeState()->timeStateData();
        log.append((isLive ? u"%1' %2"_s : u"(%1' %2)"_s).arg(clock.nMinutes).arg(what));
    }
    void onPhase(const MatchTimeStateEvent& event) { write(event.type(), event.isLive()); }
    void onEvent(const MatchEventParserEvent& event)
    {
        write(event.type() + u' ' + QString::number(event.oData.side), event.isLive());
    }
    void onGlobal(const ObserverMessage& message)
    {
        const MatchObserver* observer = message.oMatchObserver();
        globals.append(message.type().section(u'_', -1) + u' ' +
                       (observer ? QString::number(observer->nMatchId()) : u"-"_s));
    }
    QString taken() { return std::exchange(log, {}).join(u", "_s); }

    MatchObserver* followed = nullptr;
    QStringList log;
    QStringList globals;
};

class MatchObserverTest : public GatewayTest {
protected:
    MatchObserverTest()
    {
        logIn();
        NotificationSystem::getInstance();
        const auto club = make<Data_club>();
        club->club_id = 3;
        DataStorage::getInstance()->setClub(club);
        // From this call on each match in the news gets an observer.
        MatchObserverHandler::getInstance();
        host.gateway().on(u"getData ticker get_matchevents"_s, [this](const Call& call, Answer& answer) {
            ++asked;
            const qint64 from = call.parameters[u"from"_s].toUInt();
            // The server tells of events a little ahead of their time.
            for (const Value& event : events)
                if (event[u"gmt_time"_s].toNumber() >= from && event[u"gmt_time"_s].toNumber() < now() + 70)
                    answer.add(u"matchevent"_s, event);
            answer.meta.set(u"lastTickerCall"_s, now());
        });
    }

    qint64 now() const { return RemoteServiceTime::getInstance()->getTime(); }
    // Returns the score as the client counts it: "1:0".
    static QString scoreOf(const MatchObserver* observer)
    {
        return observer->dMatch()->v_live_goals_1 + u':' + observer->dMatch()->v_live_goals_2;
    }

    // Returns the row of a match that may last through extra time, which ends after 8400 seconds, and a shoot-out. The
    // goals of -1 say that it has no score yet.
    Value match(int id, int opponent, qint64 kickoff, const QString& type = u"cup"_s) const
    {
        return Value::record({{u"match_id"_s, id},
                              {u"match_type"_s, type},
                              {u"club_1_id"_s, 3},
                              {u"club_2_id"_s, opponent},
                              {u"gmt_time"_s, kickoff},
                              {u"v_speedup"_s, 1},
                              {u"v_time_state"_s, KQ_Const_Match::STATE_1ST_HALF},
                              {u"v_inj_time"_s, Value::list({0, 0})},
                              {u"v_live_goals"_s, Value::list({-1, -1})},
                              {u"v_endtime"_s, kickoff + 8400 + 300}});
    }
    MatchObserver* tell(const Value& row)
    {
        NotificationSystem::getInstance()->handleNotificationData(
            Value::record({{u"match_"_s + row[u"match_id"_s].toText(), row}}));
        NotificationSystem::getInstance()->dispatchAllNotifications();
        return MatchObserverHandler::getObserver(qint64(row[u"match_id"_s].toNumber()));
    }
    // Lets something happen so many seconds after the kick-off, breaks included. Here the home side is 1. `info` is the
    // length of an injury time in minutes, or the number of rounds in a shoot-out.
    void happens(qint64 kickoff, int seconds, const QString& type, int side = 1, int info = 0)
    {
        const int id = int(events.size()) + 1;
        Value event =
            Value::record({{u"matchevent_id"_s, id},
                           {u"match_id"_s, 1},
                           {u"event_type"_s, type},
                           {u"gmt_time"_s, kickoff + seconds},
                           {u"infos"_s, Value::record({{u"info1"_s, info}})},
                           {u"v_snippets"_s, Value::list({Value::record({{u"snip"_s, type}, {u"side"_s, side}})})}});
        if (type == u"goal" || type == u"rcard" || type == u"exchange") {
            event.set(u"keyevent_id"_s, id);
            event.set(u"data_keyevent"_s, Value::record({{u"keyevent_id"_s, id}, {u"side"_s, side}}));
        }
        events.append(event);
    }
    // Lets so many seconds pass, one by one, each with the answers that come in it.
    void play(int seconds)
    {
        for (int i = 0; i < seconds; ++i) {
            clock.advance(1000);
            QCoreApplication::processEvents();
            waitUntil([] {
                const auto replies = qApp->findChildren<QNetworkReply*>();
                return std::ranges::all_of(replies, &QNetworkReply::isFinished);
            });
        }
    }

    QList<Value> events;
    int asked = 0;
    Ref<Spectator> spectator = make<Spectator>();
};

} // namespace

TEST_F(MatchObserverTest, PlaysACupMatchToItsEnd)
{
    const qint64 kickoff = now() + 400;
    happens(kickoff, 0, u"kickoff1"_s);
    happens(kickoff, 1080, u"goal"_s);
    happens(kickoff, 2700, u"inj_1st_half"_s, 1, 2);
    happens(kickoff, 2820, u"halftime"_s);
    happens(kickoff, 3600, u"kickoff2"_s);
    happens(kickoff, 3700, u"rcard"_s, 2);
    happens(kickoff, 3720, u"exchange"_s, 2);
    happens(kickoff, 4500, u"goal"_s, 2);
    happens(kickoff, 6300, u"end_regular_overtime"_s);
    happens(kickoff, 6600, u"kickoff3"_s);
    happens(kickoff, 8400, u"penalty_shooting_start"_s, 1, 5);
    happens(kickoff, 8460, u"goal_ps"_s, 2);
    happens(kickoff, 8690, u"end"_s);
    const Ref<MatchObserver> observer = tell(match(1, 8, kickoff));
    ASSERT_TRUE(observer && observer->isGlobal());
    spectator->follow(observer);

    play(400 + 2000);
    EXPECT_EQ(spectator->taken(), u"0' Match_KO, 18' goal 0");
    EXPECT_EQ(scoreOf(observer), u"1:0");
    // Once a minute, from five minutes before the kick-off.
    EXPECT_NEAR(asked, 5 + 33, 2);
    play(2700);
    EXPECT_EQ(spectator->taken(),
              u"45' Match_INJ, 45' Match_HT, 45' Match_KO, 46' red_card 1, 47' exchange 1, 60' goal 1");
    play(4200);
    EXPECT_EQ(spectator->taken(),
              u"90' Match_OT, 90' Match_KO, 120' Match_PS, 120' goal 1, 120' LT_GameEnded, "
              "(120' LT_finalize)");
    EXPECT_EQ(scoreOf(observer), u"1:2");
    EXPECT_FALSE(MatchObserverHandler::gObserver());
}

TEST_F(MatchObserverTest, CatchesUpAfterASleepWithoutTellingItAsNews)
{
    const qint64 kickoff = now() + 100;
    happens(kickoff, 0, u"kickoff1"_s);
    const Ref<MatchObserver> observer = tell(match(1, 8, kickoff));
    spectator->follow(observer);
    play(200);
    EXPECT_EQ(spectator->taken(), u"0' Match_KO");

    // The phone sleeps from the second minute to the 30th, in which three goals fall. The fourth one is news.
    for (int goal = 0; goal < 3; ++goal)
        happens(kickoff, 300 + goal * 300, u"goal"_s);
    happens(kickoff, 1840, u"goal"_s, 2);
    clock.sleep(1'700'000);
    play(130);
    EXPECT_EQ(spectator->taken(), u"(30' goal 0), (30' goal 0), (30' goal 0), 30' goal 1");
    EXPECT_EQ(scoreOf(observer), u"3:1");
}

TEST_F(MatchObserverTest, TellsOfAFullMinuteAlsoIfTheTickComesLate)
{
    const qint64 kickoff = now() + 10;
    happens(kickoff, 0, u"kickoff1"_s);
    const Ref<MatchObserver> observer = tell(match(1, 8, kickoff));
    spectator->followed = observer;
    observer->addEventListener(MatchTimeStateEvent::PROGRESS, {spectator.get(), &Spectator::onPhase});
    play(10 + 58);
    spectator->taken();
    // The phone sleeps from the 58th second of the match to the 61st.
    clock.sleep(3000);
    play(20);
    EXPECT_EQ(spectator->taken(), u"(1' Match_progress)");
}

// Two goals fall in one second. Later rows bring the score that the server had when they left it: before the goals, in
// their second, and after a third goal.
TEST_F(MatchObserverTest, CountsEachGoalOfOneSecondOnce)
{
    const qint64 kickoff = now() + 100;
    happens(kickoff, 0, u"kickoff1"_s);
    happens(kickoff, 300, u"goal"_s);
    happens(kickoff, 300, u"goal"_s, 2);
    const MatchObserver* const observer = tell(match(1, 8, kickoff));
    play(100 + 310);
    EXPECT_EQ(scoreOf(observer), u"1:1");
    const auto serverHas = [&](int home, int away, int seconds) {
        Value row = match(1, 8, kickoff);
        row.set(u"v_live_goals"_s, Value::list({home, away}));
        row.set(u"v_delivered_stamp"_s, kickoff + seconds);
        tell(row);
    };
    serverHas(0, 0, 298);
    EXPECT_EQ(scoreOf(observer), u"1:1") << "an older answer";
    serverHas(1, 1, 300);
    play(60);
    EXPECT_EQ(scoreOf(observer), u"1:1");
    happens(kickoff, 600, u"goal"_s);
    serverHas(2, 1, 600);
    play(300);
    EXPECT_EQ(scoreOf(observer), u"2:1") << "the server was first";
}

TEST_F(MatchObserverTest, HasTheFinalScoreWhateverWasMissed)
{
    const qint64 kickoff = now() + 100;
    happens(kickoff, 0, u"kickoff1"_s);
    const Ref<MatchObserver> observer = tell(match(1, 8, kickoff));
    // As a screen does that shows the match.
    observer->startMatchEventFlow();
    play(200);
    happens(kickoff, 5000, u"goal"_s, 2);
    happens(kickoff, 8690, u"end"_s);
    // The phone sleeps through the rest of the match, and wakes up without a connection.
    host.fail(GameHost::Fault::Refusal, u"getData ticker"_s);
    clock.sleep(12'000'000);
    play(70);
    host.fail(GameHost::Fault::None);
    play(70);
    EXPECT_EQ(scoreOf(observer), u"0:1");
    // All has been told, so that nobody asks any more.
    const int before = asked;
    play(200);
    EXPECT_EQ(asked, before);
}

TEST_F(MatchObserverTest, AsksForAMatchThatItHasSleptThrough)
{
    const qint64 kickoff = now() + 8000;
    happens(kickoff, 0, u"kickoff1"_s);
    happens(kickoff, 5000, u"goal"_s, 2);
    happens(kickoff, 8690, u"end"_s);
    const Ref<MatchObserver> observer = tell(match(1, 8, kickoff));
    observer->startMatchEventFlow();
    play(10);
    // The phone sleeps until the match is long over.
    clock.sleep(20'000'000);
    play(130);
    EXPECT_EQ(scoreOf(observer), u"0:1");
}

TEST_F(MatchObserverTest, FollowsThePlayersOwnNextMatch)
{
    MatchObserverHandler::getInstance()->addEventListener(ObserverMessage::GLOBAL_STARTED,
                                                          {spectator.get(), &Spectator::onGlobal});
    MatchObserverHandler::getInstance()->addEventListener(ObserverMessage::GLOBAL_ENDED,
                                                          {spectator.get(), &Spectator::onGlobal});
    const qint64 soon = now() + 900;
    // The earlier match comes first, and a one-on-one before all others.
    tell(match(1, 8, soon, u"league"_s));
    tell(match(2, 9, soon - 600, u"cup"_s));
    tell(match(3, 9, soon, u"torvel-1on1"_s));
    tell(match(4, 9, soon + 600, u"torvel-1on1"_s));
    EXPECT_EQ(spectator->globals.join(u", "_s), u"observing 1, ended 1, observing 2, ended 2, observing 3");

    // Nobody watches match 2 any more: it moves on by the clock, and costs no call.
    const Ref<MatchObserver> unseen = MatchObserverHandler::getObserver(2);
    play(310);
    EXPECT_TRUE(unseen->timeState()->isRunning());
    play(3600);
    EXPECT_EQ(unseen->timeState()->timeStateData().gameState, KQ_Const_Match::STATE_2ND_HALF);
    const int before = asked;
    unseen->startMatchEventFlow();
    play(2);
    EXPECT_GT(asked, before);

    resetSingles();
    EXPECT_EQ(spectator->globals.last(), u"ended 3");
    EXPECT_FALSE(unseen->dMatch());
}

// The header shows the player's own match, and its result for a minute.
TEST_F(MatchObserverTest, GoesOnWithTheLeagueMatchOnceTheResultOfAChallengeIsSettled)
{
    const qint64 kickoff = now() + 100;
    const MatchObserver* const league = tell(match(2, 8, kickoff, u"league"_s));
    Value challenge = match(1, 9, kickoff, u"torvel-1on1-adhoc"_s);
    challenge.set(u"v_endtime"_s, kickoff + 600);
    happens(kickoff, 0, u"kickoff1"_s);
    happens(kickoff, 590, u"end"_s);
    spectator->follow(tell(challenge));
    play(100 + 580);
    EXPECT_TRUE(spectator->followed->isGlobal());
    play(15);
    EXPECT_EQ(spectator->taken(), u"0' Match_KO, 9' LT_GameEnded");
    EXPECT_TRUE(spectator->followed->isGlobal());
    // News of the other match change nothing about that.
    tell(match(2, 8, kickoff, u"league"_s));
    EXPECT_TRUE(spectator->followed->isGlobal());
    play(70);
    EXPECT_TRUE(league->isGlobal());
}

// Who has agreed on the next one-on-one sees that at once.
TEST_F(MatchObserverTest, AChallengeWaitsForNoResult)
{
    const qint64 kickoff = now() + 100;
    Value league = match(1, 9, kickoff, u"league"_s);
    league.set(u"v_endtime"_s, kickoff + 600);
    happens(kickoff, 0, u"kickoff1"_s);
    happens(kickoff, 590, u"end"_s);
    spectator->follow(tell(league));
    play(100 + 595);
    ASSERT_TRUE(spectator->followed->isGlobal());
    EXPECT_TRUE(tell(match(2, 8, now() + 300, u"torvel-1on1-adhoc"_s))->isGlobal());
}

// A screen that shows the match hears of it, and the match is played at its new time.
TEST_F(MatchObserverTest, GoesByTheNewTimeOfAMatchThatIsPutOff)
{
    const qint64 kickoff = now() + 60;
    happens(kickoff, 0, u"kickoff1"_s);
    const Ref<MatchObserver> observer = tell(match(1, 8, kickoff));
    spectator->follow(observer);
    observer->addEventListener(MatchTimeStateEvent::FUTURE, {spectator.get(), &Spectator::onPhase});
    play(30);

    constexpr int FiveHours = 5 * 3600;
    events.clear();
    happens(kickoff + FiveHours, 0, u"kickoff1"_s);
    tell(match(1, 8, kickoff + FiveHours));
    EXPECT_EQ(spectator->taken(), u"0' Match_future");
    play(3600 + 60);
    EXPECT_TRUE(observer->timeState()->isInPreparation());
    // The line-up can be set until an hour before the kick-off.
    const qint64 deadline = kickoff + FiveHours - 3600;
    EXPECT_NEAR(observer->timeState()->timeStateData().nPreparationSecs, deadline - now(), 2);
    play(4 * 3600);
    EXPECT_EQ(spectator->taken(), u"0' Match_KO");
}

// The header shows the match that the player has next, and no countdown to one that was put off by days.
TEST_F(MatchObserverTest, TurnsToAnotherMatchWhenTheNextOneIsPutOff)
{
    for (const Literal& type : {ObserverMessage::GLOBAL_STARTED, ObserverMessage::GLOBAL_ENDED})
        MatchObserverHandler::getInstance()->addEventListener(type, {spectator.get(), &Spectator::onGlobal});
    const auto changes = [this] { return std::exchange(spectator->globals, {}).join(u", "_s); };
    constexpr int Day = 24 * 3600;
    const qint64 soon = now() + 7200;
    tell(match(1, 8, soon));
    tell(match(2, 9, soon + Day));
    EXPECT_EQ(changes(), u"observing 1");
    tell(match(1, 8, soon + 2 * Day));
    EXPECT_EQ(changes(), u"ended 1, observing 2");
    // The match is put off to a day that nobody knows yet.
    tell(match(2, 9, 0));
    EXPECT_EQ(changes(), u"ended 2, observing 1");
    tell(match(1, 8, 0));
    EXPECT_EQ(changes(), u"ended 1");
    tell(match(2, 9, soon));
    EXPECT_EQ(changes(), u"observing 2");
}

// The player has left the live ticker, and comes back before a minute is over.
TEST_F(MatchObserverTest, GoesOnAtOnceForWhoComesBack)
{
    const qint64 kickoff = now() + 10;
    happens(kickoff, 0, u"kickoff1"_s);
    happens(kickoff, 150, u"goal"_s);
    Value row = match(1, 8, kickoff);
    // The player's club has no part in this match, whose events are fetched only while the live ticker shows it.
    row.set(u"club_1_id"_s, 5);
    const Ref<MatchObserver> observer = tell(row);
    spectator->follow(observer);
    observer->startMatchEventFlow();
    play(10 + 140);
    observer->stopMatchEventFlow();
    play(12);
    EXPECT_EQ(spectator->taken(), u"0' Match_KO");
    observer->startMatchEventFlow();
    play(1);
    EXPECT_EQ(spectator->taken(), u"2' goal 0");
}

// Challenges that are agreed on at once can be lined up until a minute before the kick-off.
TEST_F(MatchObserverTest, TellsTheLateDeadlineOfAChallenge)
{
    const Ref<MatchObserver> observer = tell(match(1, 8, now() + 100, u"torvel-1on1-adhoc"_s));
    observer->addEventListener(MatchTimeStateEvent::PRE_KICKOFF, {spectator.get(), &Spectator::onPhase});
    spectator->followed = observer;
    play(30);
    EXPECT_TRUE(observer->timeState()->isInPreparation());
    play(15);
    EXPECT_EQ(spectator->taken(), u"0' Match_pre_kickoff");
}
