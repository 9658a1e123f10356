#include "runtime/time/Clock.h"

#include "runtime/time/SideWork.h"

#include <QCoreApplication>
#include <QDateTime>
#include <QSemaphore>
#include <QStringList>
#include <QTimeZone>

#include <gtest/gtest.h>

#include <ctime>

namespace {

struct Log : Object {
    QStringList lines;
    void a() { lines.append(u"a@"_s + QString::number(Clock::current().elapsedTime())); }
    void b() { lines.append(u"b@"_s + QString::number(Clock::current().elapsedTime())); }
};

} // namespace

TEST(Clock, TimersFireAtTheirOwnMomentWhateverTheWallClockDoes)
{
    ManualClock clock;
    const auto log = make<Log>();
    Timer late, early, stopped;
    late.start(500, {log.get(), &Log::a});
    early.start(100, {log.get(), &Log::b});
    stopped.start(50, {log.get(), &Log::a});
    stopped.stop();
    clock.setWallTime(0);
    clock.advance(1000);
    EXPECT_EQ(log->lines.join(u' '), u"b@100 a@500");
    EXPECT_EQ(clock.wallTime(), 1000);
}

TEST(Clock, AZeroDelayWaitsForTheNextTurn)
{
    ManualClock clock;
    const auto log = make<Log>();
    callLater({log.get(), &Log::a});
    EXPECT_TRUE(log->lines.isEmpty());
    clock.advance(0);
    EXPECT_EQ(log->lines.size(), 1);
}

// In the background a phone may hold back all timers, but no events.
TEST(Clock, WhatIsToHappenNextNeedsNoTimerOfTheDevice)
{
    const auto log = make<Log>();
    callLater({log.get(), &Log::a});
    EXPECT_TRUE(log->lines.isEmpty());
    QCoreApplication::sendPostedEvents();
    EXPECT_EQ(log->lines.size(), 1);
}

TEST(Clock, KnowsHowLateItIsInAZoneThatNobodyKnows)
{
    const QByteArray before = qgetenv("TZ");
    // A zone without a name, which is five and a half hours ahead, and in summer one more.
    qputenv("TZ", "ABC-5:30DEF");
    tzset();
    const QTimeZone zone = Clock::current().timeZone();
    EXPECT_TRUE(zone.isValid());
    EXPECT_GE(zone.offsetFromUtc(QDateTime::currentDateTimeUtc()), 5.5 * 3600);
    if (before.isNull())
        qunsetenv("TZ");
    else
        qputenv("TZ", before);
    tzset();
}

// A player who scrolls through many pictures must not wait for those that he has passed.
TEST(SideWork, IsLeftOutOnceNobodyNeedsIt)
{
    ManualClock clock;
    const auto owner = make<Object>();
    QSemaphore mayGoOn;
    // Written beside the main thread, and read once all is done.
    QString done, told;
    const auto start = [&](const QString& name) {
        return SideWork::start([&, name] { done += name; }, {owner.get(), [&, name] { told += name; }});
    };
    // Keeps the second thread busy, so that the work below can be stopped before it begins.
    SideWork::start([&] { mayGoOn.acquire(); }, {});
    const Ref<SideWork> passed = start(u"passed"_s);
    start(u"seen"_s);
    passed->stop();
    mayGoOn.release();
    // Waits for the second thread.
    clock.advance(0);
    EXPECT_EQ(done, u"seen");
    EXPECT_EQ(told, u"seen");
}
