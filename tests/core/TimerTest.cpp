#include "core/timer/FrameTimer.h"
#include "core/timer/GameTimer.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/time/Wakings.h"

#include <QStringList>

#include <gtest/gtest.h>

namespace {

// Writes down its name, the time, and after an "x" for how many intervals the call stands: "a4200x3".
struct Ticker : Object {
    explicit Ticker(const QString& name) : name(name) {}
    void onTick(quint32 nCount, const Value& oArgs)
    {
        log.append(name + QString::number(Clock::current().elapsedTime()) + u'x' + QString::number(nCount) +
                   oArgs.toText());
        if (then)
            then();
    }
    TimerCallback tick() { return {this, &Ticker::onTick}; }

    QString name;
    std::function<void()> then;
    static inline QStringList log;
};

class TimerTest : public testing::Test {
protected:
    TimerTest() { Ticker::log.clear(); }
    ~TimerTest() override { endSingles(); }

    QString logAfter(double milliseconds)
    {
        clock.advance(milliseconds);
        return std::exchange(Ticker::log, {}).join(u' ');
    }

    // 300 ms after a full second.
    ManualClock clock{1'700'000'000'300.0};
    GameTimer* timer = GameTimer::getInstance();
    Ref<Ticker> a = make<Ticker>(u"a"_s), b = make<Ticker>(u"b"_s), c = make<Ticker>(u"c"_s);
};

QString errorOf(const std::function<void()>& call)
{
    try {
        call();
    } catch (const Error& error) {
        return error.message();
    }
    return {};
}

} // namespace

TEST_F(TimerTest, TicksOnFullSecondsByAscendingInterval)
{
    // A third argument is the number of calls. Without it they go on for ever.
    timer->addCallback(b->tick(), 2000);
    timer->addCallback(a->tick(), 1000, 3);
    // A call comes at the last full second before its interval is over. A callback that is registered already keeps its
    // interval.
    timer->addCallback(a->tick(), 5000);
    EXPECT_EQ(logAfter(4700), u"a700x1 a1700x1 b1700x1 a2700x1 b3700x1");

    FrameTimer::getInstance()->addCallback(c->tick(), 50);
    EXPECT_EQ(logAfter(100), u"c4750x1 c4800x1");
}

TEST_F(TimerTest, ALateTickMakesUpForTheMissedOnes)
{
    timer->addCallback(a->tick(), 1000);
    timer->addCallback(b->tick(), 1000, 3);
    logAfter(700);
    clock.sleep(3500);
    // `b` had only two calls left. The late one counts for all that were missed, and is its last.
    EXPECT_EQ(logAfter(0), u"a4200x3 b4200x3");
    EXPECT_EQ(logAfter(1500), u"a4700x1 a5700x1");
}

TEST_F(TimerTest, SleepsPausesAndWakesInTheOldRhythm)
{
    timer->addCallback(a->tick(), 30'000);
    logAfter(30'700);
    timer->sleep();
    EXPECT_EQ(logAfter(65'000), u"");
    timer->resume();
    EXPECT_FALSE(timer->isRunning());
    timer->awake();
    // Two calls were missed. The next one comes a multiple of 30 seconds after the first.
    EXPECT_EQ(logAfter(2000), u"a96700x2");
    EXPECT_EQ(logAfter(25'000), u"a119700x1");

    timer->pause();
    timer->awake();
    timer->addCallback(b->tick(), 1000);
    EXPECT_EQ(logAfter(9000), u"");
    timer->resume();
    EXPECT_TRUE(timer->isRunning());
}

TEST_F(TimerTest, ADeviceClockSetAnewChangesNothing)
{
    timer->addCallback(a->tick(), 1000);
    logAfter(700);
    clock.setWallTime(0);
    EXPECT_EQ(logAfter(1000), u"a1700x1");
}

TEST_F(TimerTest, CallbacksMayChangeTheTimerWhileItTicks)
{
    // `a` removes `b`, which is due in the same tick and is not called any more. `a` itself registers anew.
    a->then = [&] {
        timer->removeCallback(b->tick());
        timer->removeCallback(a->tick());
        timer->addCallback(a->tick(), 2000, 1);
        a->then = nullptr;
    };
    timer->addCallback(a->tick(), 1000, 1);
    timer->addCallback(b->tick(), 1000);
    EXPECT_EQ(logAfter(5000), u"a700x1 a2700x1");
    EXPECT_FALSE(timer->isRunning());

    // The same from the only callback: the timer sleeps once that is removed, and wakes for the new one. A timer that
    // has slept ticks in full seconds from its waking on.
    a->then = [&] {
        timer->removeCallback(a->tick());
        timer->addCallback(b->tick(), 1000, 1);
        a->then = nullptr;
    };
    timer->addCallback(a->tick(), 1000, 1);
    EXPECT_EQ(logAfter(5000), u"a6000x1 b7000x1");

    a->then = [&] { timer->resetCallback(a->tick(), 3000); };
    timer->addCallback(a->tick(), 1000);
    EXPECT_EQ(logAfter(5000), u"a11000x1 a14000x1");

    a->then = [&] { timer->destroy(); };
    timer->addCallback(b->tick(), 3000);
    EXPECT_EQ(logAfter(9000), u"a17000x1");
}

TEST_F(TimerTest, AnErrorStopsNobodyElse)
{
    QString sError;
    setErrorHandler([&](const QString& message, const QString&) { sError = message; });
    a->then = [] { throw Error(u"broken"_s); };
    timer->addCallback(a->tick(), 1000);
    timer->addCallback(b->tick(), 1000);
    EXPECT_EQ(logAfter(1700), u"a700x1 b700x1 a1700x1 b1700x1");
    setErrorHandler(nullptr);
    EXPECT_EQ(sError, u"broken");
}

TEST_F(TimerTest, WhoIsGoneIsForgotten)
{
    timer->addCallback(a->tick(), 1000);
    a = nullptr;
    EXPECT_EQ(logAfter(700), u"");
    EXPECT_FALSE(timer->isRunning());
}

// The frame timer ticks every 25 ms, and calls at its next tick whoever has yielded.
TEST_F(TimerTest, YieldsOnceWithTheFirstArgument)
{
    FrameTimer* frames = FrameTimer::getInstance();
    frames->yield(a->tick(), u"first"_s);
    frames->yield(a->tick(), u"second"_s);
    EXPECT_EQ(logAfter(100), u"a25x1first");

    // An animation asks for its next step in the last one.
    b->then = [&] { frames->yield(b->tick()); };
    frames->yield(b->tick());
    EXPECT_EQ(logAfter(75), u"b125x1 b150x1 b175x1");
}

TEST_F(TimerTest, WakesTheClientOnlyForThoseWhoAreDue)
{
    FrameTimer* frames = FrameTimer::getInstance();
    frames->addCallback(a->tick(), 250);
    logAfter(10'060);
    EXPECT_EQ(numWakings(), 40);

    // A callback that is registered in between does not wait for the others.
    frames->yield(b->tick());
    EXPECT_EQ(logAfter(200), u"b10075x1 a10250x1");
    frames->resetCallback(a->tick(), 50);
    EXPECT_EQ(logAfter(100), u"a10300x1 a10350x1");
}

TEST_F(TimerTest, RefusesWhatItCannotKeep)
{
    constexpr quint32 UntilRemoved = 0;
    // Has an interval cut to a multiple of 25 ms.
    constexpr bool FitsIntervalToTimer = true;
    FrameTimer* frames = FrameTimer::getInstance();
    EXPECT_EQ(errorOf([&] { frames->addCallback(a->tick(), 60); }),
              u"Request interval not supported. The interval (60) has to be a multiple of 25");
    EXPECT_EQ(errorOf([&] { frames->addCallback(a->tick(), 10, UntilRemoved, FitsIntervalToTimer); }),
              u"Request interval not supported: \nRequested Interval => 10\nMin Interval => 25");
    EXPECT_EQ(errorOf([&] { frames->resetCallback(a->tick(), 50); }), u"Callback not registered.");
    EXPECT_EQ(errorOf([&] { ZoltTimer::calcTimerEnd(100, 0); }), u"Repeat count is infinite!");
    frames->addCallback(a->tick(), 60, UntilRemoved, FitsIntervalToTimer);
    EXPECT_EQ(logAfter(100), u"a50x1 a100x1");
}
