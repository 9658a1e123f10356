#include "core/timer/RemoteServiceTime.h"

#include "core/remoteservice/GatewayRoles.h"
#include "runtime/base/Single.h"
#include "runtime/time/Clock.h"

#include <gtest/gtest.h>

namespace {

class ServerClockTest : public testing::Test {
protected:
    ~ServerClockTest() override { endSingles(); }

    // Lets the server name a time that is so many seconds ahead of the device's, and returns how far the game's is
    // ahead.
    qint64 aheadAfterStamp(double seconds)
    {
        time->timeStampServer(now() + seconds);
        return ahead();
    }
    qint64 ahead() const { return time->getTime() - qint64(std::floor(now() + 0.5)); }
    double now() const { return clock.wallTime() / 1000; }

    ManualClock clock;
    RemoteServiceTime* time = RemoteServiceTime::getInstance();
};

} // namespace

TEST_F(ServerClockTest, FollowsTheServerWhereTheDeviceIsWrong)
{
    // Before the first stamp nobody knows the time.
    EXPECT_EQ(time->getTime(), 0);
    // The game's time follows only where the clocks differ by more than some seconds. Nobody's clock is exact, and a
    // time that jumps with every answer would spoil all countdowns.
    EXPECT_EQ(aheadAfterStamp(2), 0);
    EXPECT_EQ(aheadAfterStamp(3600), 3600);
    EXPECT_EQ(aheadAfterStamp(3602), 3600);
    EXPECT_EQ(aheadAfterStamp(3598), 3600);
    time->lastCallDuration(3);
    // The stamp is corrected by the time that the call took.
    EXPECT_EQ(aheadAfterStamp(3600), 3597);
    // The call took so long that its stamp says nothing.
    time->lastCallDuration(60);
    EXPECT_EQ(aheadAfterStamp(-50), 3597);
    time->timeStampServer(std::numeric_limits<double>::quiet_NaN());
    EXPECT_EQ(ahead(), 3597);

    // The player sets the device's clock, which changes nothing until the next stamp.
    const qint64 before = time->getTime();
    clock.setWallTime(clock.wallTime() + 3'597'000);
    clock.advance(1500);
    // The game's time is in whole seconds, and 1.5 are rounded up.
    EXPECT_EQ(time->getTime(), before + 2);
    time->lastCallDuration(0);
    EXPECT_EQ(aheadAfterStamp(0), 0);
}

// The phone was an hour late. Its clock is set right, and the next answer comes over a slow connection: its stamp is a
// little old, and alone would be too inexact to correct the time.
TEST_F(ServerClockTest, ASlowCallDoesNotMoveItWhenTheDevicesClockWasSet)
{
    EXPECT_EQ(aheadAfterStamp(3600), 3600);
    clock.setWallTime(clock.wallTime() + 3'600'000);
    time->lastCallDuration(5);
    EXPECT_EQ(aheadAfterStamp(-2), 0);
}

TEST_F(ServerClockTest, KeepsTheGamesOwnDistance)
{
    // The clock finds this object by itself, since it plays the role of TimeOffset.
    struct : TimeOffset {
        double timeOffset() const override { return 3600; }
    } owner;
    // The game's time is behind the server's by this distance.
    EXPECT_EQ(aheadAfterStamp(0), -3600);
}
