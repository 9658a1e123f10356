/*
 * Checks what is reported when a call throws, a name is missing, or an event does not fit its
 * listener. Each test causes such a report and reads it back as text through taken() from the
 * fixture's Console.
 */
#include "runtime/base/Error.h"

#include "runtime/base/Event.h"
#include "runtime/base/Single.h"
#include "support/Console.h"

#include <QStringList>

#include <gtest/gtest.h>

// Throws from a function whose name the program can find.
[[gnu::noinline]] void loseTheBall() { throw Error(u"The ball is gone"_s); }

namespace {

class ErrorTest : public testing::Test {
protected:
    // The body runs before the members go, so the singles end while the console is still there.
    ~ErrorTest() override { endSingles(); }
    QString taken() { return console.taken(); }

private:
    Console console;
};

struct GoalEvent : Event {
    using Event::Event;
};
struct Keeper : Object {
    void onGoal(const GoalEvent&) {}
};

} // namespace

TEST_F(ErrorTest, IsToldWithTheCallsThatLedToIt)
{
    guard(&loseTheBall);
    const QString told = taken();
    EXPECT_TRUE(told.startsWith(u"The ball is gone\n    ")) << qPrintable(told);
    EXPECT_TRUE(told.contains(u"loseTheBall()")) << qPrintable(told);
}

TEST_F(ErrorTest, EachMissingNameIsReportedOnce)
{
    reportLack(u"No goal"_s);
    reportLack(u"No goal"_s);
    reportLack(u"No net"_s);
    const QString told = taken();
    EXPECT_EQ(told.count(u"No goal"_s), 1);
    EXPECT_TRUE(told.contains(u"No net"));
}

TEST_F(ErrorTest, AListenerThatNamesTheWrongEventClassIsReported)
{
    const auto keeper = make<Keeper>();
    const auto pitch = make<EventDispatcher>();
    pitch->addEventListener(u"goal"_s, {keeper.get(), &Keeper::onGoal});
    pitch->dispatchEvent(GoalEvent(u"goal"_s));
    EXPECT_EQ(taken(), QString());
    // The type is the same, but the object is no GoalEvent, so onGoal() cannot take it.
    pitch->dispatchEvent(Event(u"goal"_s));
    EXPECT_TRUE(taken().contains(u"GoalEvent"));
}
