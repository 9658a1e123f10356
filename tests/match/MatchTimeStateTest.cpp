#include "game/match/MatchTimeState.h"

#include "core/timer/RemoteServiceTime.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsMatches.h"
#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"

#include <gtest/gtest.h>

namespace {

class MatchTimeStateTest : public testing::Test {
protected:
    MatchTimeStateTest() { RemoteServiceTime::getInstance()->timeStampServer(now()); }
    ~MatchTimeStateTest() override { endSingles(); }

    // The seconds from kick-off to the end: more than any match here takes.
    static constexpr int Length = 12000;

    double now() const { return clock.wallTime() / 1000; }

    // A match whose kick-off was so many seconds ago.
    Ref<Data_match> match(double elapsed, const QString& resultType = u"regular"_s, const QString& type = u"league"_s)
    {
        const auto match = make<Data_match>();
        match->match_type = type;
        match->gmt_time = qint64(now() - elapsed);
        match->v_speedup = 1;
        match->v_endtime = match->gmt_time + Length;
        // The minutes of injury time in the first and in the second half.
        match->v_inj_time = Value::list({3, 2});
        match->result_type = resultType;
        match->v_time_state = KQ_Const_Match::STATE_1ST_HALF;
        return match;
    }
    static Ref<MatchTimeState> stateOf(const Ref<Data_match>& match)
    {
        const auto state = make<MatchTimeState>();
        state->setMatch(match);
        return state;
    }

    ManualClock clock;
};

} // namespace

TEST_F(MatchTimeStateTest, ReadsTheMinuteOfPlayOffTheServersClock)
{
    const struct {
        int elapsed;
        Literal result;
        int minutes, seconds, injuryMinutes, injurySeconds;
        double playtime;
    } cases[] = {
        // The first half has 2700 seconds.
        {0, u"regular", 0, 0, 0, 0, 1},
        {2699, u"regular", 44, 59, 0, 0, 45},
        // In injury time the clock stands, and another one counts. 45.2 is its second minute.
        {2790, u"regular", 45, 0, 1, 30, 45.2},
        // The break, and the second half.
        {2880, u"regular", 45, 0, 0, 0, 45},
        {3600, u"regular", 45, 0, 0, 0, 46},
        {6299, u"regular", 89, 59, 0, 0, 90},
        {6300 + 61, u"regular", 90, 0, 1, 1, 90.2},
        // A match that is over goes on showing its injury time. One that has overtime makes a break.
        {6300 + 120, u"regular", 90, 0, 2, 0, 90.2},
        {6300 + 120, u"overtime", 90, 0, 0, 0, 90},
        {6600, u"overtime", 90, 0, 0, 0, 91},
        // The overtime ends with a shoot-out.
        {8399, u"penalty", 119, 59, 0, 0, 120},
        {8400, u"penalty", 120, 0, 0, 0, 120},
    };
    for (const auto& expected : cases) {
        const auto shown = stateOf(match(expected.elapsed, expected.result))->timeStateData();
        SCOPED_TRACE(expected.elapsed);
        EXPECT_EQ(shown.nMinutes, expected.minutes);
        EXPECT_EQ(shown.nSeconds, expected.seconds);
        EXPECT_EQ(shown.nInjMinutes, expected.injuryMinutes);
        EXPECT_EQ(shown.nInjSeconds, expected.injurySeconds);
        EXPECT_DOUBLE_EQ(shown.nPlaytime, expected.playtime);
    }

    // At double speed half a minute is a whole one.
    const Ref<Data_match> fast = match(30);
    fast->v_speedup = 2;
    EXPECT_EQ(stateOf(fast)->timeStateData().nMinutes, 1);
    // Odd rows must not end the client.
    fast->v_speedup = 0;
    fast->v_inj_time = nullptr;
    EXPECT_EQ(stateOf(fast)->timeStateData().nSeconds, 30);
}

TEST_F(MatchTimeStateTest, TellsThePhaseBeforeAndAfterTheMatch)
{
    // The clock counts down to the deadline of the line-up, and then to the kick-off. Sums are the deadline and the
    // seconds until it. "!" stands for red.
    const struct {
        int secondsToKickoff;
        Literal type;
        int state;
        Literal clock;
    } cases[] = {
        // The countdown begins four hours before the kick-off. The deadline is an hour before it.
        {14401, u"league", KQ_Const_Match::STATE_FUTURE, u"00:00"},
        {3600 + 10800, u"torvel-friendly", KQ_Const_Match::STATE_PREPARING, u"03:00:00"},
        {3600 + 3661, u"league", KQ_Const_Match::STATE_PREPARING, u"01:01:01"},
        {3600 + 3600, u"league", KQ_Const_Match::STATE_PREPARING, u"60:00"},
        // Here it is half an hour.
        {1800 + 359, u"torvel-cup", KQ_Const_Match::STATE_PREPARING, u"05:59!"},
        // One-on-ones that are played at once have a countdown of seven minutes, and a deadline of one.
        {60 + 360, u"tutorial-1on1-adhoc", KQ_Const_Match::STATE_PREPARING, u"06:00"},
        {421, u"torvel-1on1", KQ_Const_Match::STATE_FUTURE, u"00:00"},
        // The deadline is over. For national teams it is two hours before the kick-off.
        {7199, u"national", KQ_Const_Match::STATE_PRE_KICKOFF, u"119:59"},
        {59, u"masters", KQ_Const_Match::STATE_PRE_KICKOFF, u"00:59"},
    };
    for (const auto& expected : cases) {
        const auto state = stateOf(match(-expected.secondsToKickoff, {}, expected.type));
        SCOPED_TRACE(expected.secondsToKickoff);
        EXPECT_EQ(state->timeStateData().gameState, expected.state);
        const KQ_Struct_MatchClock shown = state->getGameClock();
        const QString hours = shown.sHrs.isEmpty() ? u""_s : shown.sHrs + u':';
        EXPECT_EQ(hours + shown.sMin + u':' + shown.sSec + (shown.nColor ? u"!"_s : u""_s), expected.clock);
    }

    // The row came before the kick-off, so the clock tells the phase, and not the row.
    const Ref<Data_match> old = match(600);
    old->v_time_state = KQ_Const_Match::STATE_FUTURE;
    EXPECT_EQ(stateOf(old)->timeStateData().gameState, KQ_Const_Match::STATE_1ST_HALF);

    // The last ten minutes of a break take 100 seconds at six times the speed.
    const Ref<Data_match> fast = match(500);
    fast->v_speedup = 6;
    fast->v_time_state = KQ_Const_Match::STATE_HALFTIME;
    const KQ_Struct_MatchClock shown = stateOf(fast)->getGameClock();
    EXPECT_EQ(shown.sMin + u':' + shown.sSec, u"01:40");

    const Ref<Data_match> unknown = match(0);
    unknown->gmt_time = 0;
    EXPECT_TRUE(stateOf(unknown)->isTBA());
    EXPECT_FALSE(stateOf(unknown)->isImminent());

    // A minute after its end the match counts as final when somebody looks again.
    const Ref<Data_match> over = match(Length + 61, u"penalty"_s);
    const auto state = stateOf(over);
    EXPECT_EQ(state->timeStateData().gameState, KQ_Const_Match::STATE_OVER_PT);
    EXPECT_EQ(state->update()->timeStateData().gameState, KQ_Const_Match::STATE_FINALIZED);
}
