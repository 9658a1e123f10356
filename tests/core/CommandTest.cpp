/*
 * Checks when commands run, complete, stop and fail, on a clock that the tests advance by hand.
 * says() makes commands that write a word into the log, heard() adds "done" when a command
 * completes, and logAfter() moves the clock and takes the lines written so far. The order of the
 * words shows what ran and when.
 */
#include "core/commands/CallFunctionCommand.h"
#include "core/commands/DummyCommand.h"
#include "core/commands/RepeatCommand.h"
#include "core/commands/SerialCommand.h"
#include "core/commands/TweenCommand.h"
#include "core/commands/WaitCommand.h"
#include "core/pools/KQSprite.h"
#include "core/timer/FrameTimer.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"

#include <QStringList>

#include <gtest/gtest.h>

namespace {

class CommandTest : public testing::Test {
protected:
    struct Log : Object {
        void onComplete() { lines.append(u"done"_s); }
        QStringList lines;
    };

    ~CommandTest() override { endSingles(); }

    Ref<Command> says(const QString& text)
    {
        return make<CallFunctionCommand>(Callback<>(log.get(), [this, text] { log->lines.append(text); }));
    }
    // Logs "done" whenever the command completes.
    template <class C>
    Ref<C> heard(const Ref<C>& command)
    {
        command->addEventListener(Command::COMPLETE, {log.get(), &Log::onComplete});
        return command;
    }
    QString logAfter(double milliseconds = 0)
    {
        clock.advance(milliseconds);
        // Empties the log as well, so each check sees only what came since the last one.
        return std::exchange(log->lines, {}).join(u' ');
    }

    ManualClock clock;
    Ref<Log> log = make<Log>();
};

} // namespace

TEST_F(CommandTest, RunsOneAfterAnotherAndAgain)
{
    heard(make<SerialCommand>())->start();
    EXPECT_EQ(logAfter(), u"done");

    const auto quick = heard(make<SerialCommand>(says(u"a"_s), make<DummyCommand>(), says(u"b"_s)));
    quick->start();
    // Can start again at once, since nothing in it takes time: the first run is over when start()
    // returns.
    quick->start();
    EXPECT_EQ(logAfter(), u"a b done a b done");

    const auto slow = heard(make<SerialCommand>(says(u"a"_s), make<WaitCommand>(0.1), says(u"b"_s)));
    slow->start();
    // It is still waiting, so a second start is refused, and the run under way goes on: "b" comes
    // at 75 + 25 = 100 ms.
    EXPECT_THROW(slow->start(), Error);
    EXPECT_EQ(logAfter(75), u"a");
    EXPECT_EQ(logAfter(25), u"b done");
    EXPECT_FALSE(slow->bIsRunning());
}

TEST_F(CommandTest, AnAbortedCommandStaysSilentAndCanBeginAnew)
{
    const auto serial = heard(make<SerialCommand>(says(u"a"_s), make<WaitCommand>(0.1), says(u"b"_s)));
    serial->start();
    serial->abort();
    EXPECT_EQ(logAfter(1000), u"a");
    serial->start();
    EXPECT_EQ(logAfter(1000), u"a b done");
}

TEST_F(CommandTest, MayBeDestroyedByWhatItCalls)
{
    Ref<SerialCommand> serial;
    const auto ends = make<CallFunctionCommand>(Callback<>(log.get(), [&] {
        // The serial command is in the middle of its run here and loses the test's Ref as well.
        // Afterwards it must neither run the command that says "b" nor report "done".
        serial->destroy();
        serial = nullptr;
        log->lines.append(u"gone"_s);
    }));
    serial = heard(make<SerialCommand>(make<WaitCommand>(0), ends, says(u"b"_s)));
    serial->start();
    EXPECT_EQ(logAfter(1000), u"gone");
}

TEST_F(CommandTest, GoesOnAfterAnError)
{
    QString sError;
    setErrorHandler([&](const QString& message, const QString&) { sError = message; });
    const auto fails = make<CallFunctionCommand>(Callback<>(log.get(), [] { throw Error(u"broken"_s); }));
    heard(make<SerialCommand>(fails, says(u"b"_s)))->start();
    setErrorHandler(nullptr);
    EXPECT_EQ(logAfter(), u"b done");
    EXPECT_EQ(sError, u"broken");
}

TEST_F(CommandTest, RepeatsAlsoWhatTakesNoTime)
{
    const auto repeat = make<RepeatCommand>(says(u"a"_s));
    // The first run comes with start() itself, the next two at 25 and 50 ms.
    repeat->start();
    // Runs once for each tick of 25 ms.
    EXPECT_EQ(logAfter(50), u"a a a");
    repeat->abort();
    EXPECT_EQ(logAfter(1000), u"");

    const auto rhythm = make<RepeatCommand>(make<SerialCommand>(says(u"a"_s), make<WaitCommand>(0.05)));
    rhythm->start();
    // The runs begin at 0, 50 and 100 ms.
    EXPECT_EQ(logAfter(100), u"a a a");
    rhythm->destroy();
    EXPECT_EQ(logAfter(1000), u"");
    // The timer must not keep ticking for commands that are gone.
    EXPECT_FALSE(FrameTimer::getInstance()->isRunning());
}

TEST_F(CommandTest, ATweenEndsAllOtherTweensOfItsObject)
{
    const auto sprite = make<KQSprite>();
    // Linear, so that y tells how long this tween has run: 100 for each second.
    tween(sprite, 10, {TweenTo::y(1000)}, {.ease = Ease::Linear});
    const auto command = heard(make<TweenCommand>(sprite, 1, std::vector{TweenTo::x(100)}));
    command->start();
    EXPECT_EQ(logAfter(5000), u"done");
    EXPECT_EQ(sprite->x(), 100);
    // The command has taken one second, and the first tween has ended with it, at about 100. It would be at 500 by now.
    EXPECT_LT(sprite->y(), 200);
}
