/*
 * Drives tweens, delayed calls and timelines on a clock moved by hand, and compares property
 * values and the moments of callbacks with exact numbers. The fixture owns that clock, the targets
 * and a list of notes. Callbacks made by note() write into the list, and noted() reads and empties
 * it, so an expectation covers what came since the last reading. Durations and delays are given in
 * seconds, but the clock counts in milliseconds. Where values between start and end matter, tests
 * mostly render a frame after moving the clock, since a tween's steps follow the frames.
 */
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/display/Sprite.h"
#include "runtime/display/Stage.h"
#include "runtime/time/Clock.h"
#include "runtime/time/Tween.h"

#include <gtest/gtest.h>

namespace {

// A target that is no sprite. Each property is a getter and a setter of the same name, the pair
// that TweenTo::property() takes. It has no x, which the error test relies on.
struct Bar : Object {
    double value() const { return _value; }
    void value(double value) { _value = value; }
    int frame() const { return _frame; }
    void frame(int frame) { _frame = frame; }
    double _value = 0;
    int _frame = 1;
};

class TweenTest : public testing::Test {
protected:
    // The body of a destructor runs before the members are destroyed, so the singles end while the
    // clock and the targets still exist.
    ~TweenTest() override { endSingles(); }

    // Returns a callback that notes a word and the time at which it comes.
    Callback<> note(const QString& word)
    {
        // The word is copied into the callback, but the time is read when the callback runs. The
        // listener is its owner, so notes don't depend on the life of a tween's target.
        return {listener.get(), [this, word] { notes.append(word + u'@' + numberText(clock.elapsedTime())); }};
    }
    // Leaves an empty list behind. A second call with nothing in between returns an empty text,
    // which is how tests show silence.
    QString noted() { return std::exchange(notes, {}).join(u' '); }

    // Declared first, so it is there before the other members are made and goes after them.
    ManualClock clock;
    // Carries the callbacks.
    const Ref<Object> listener = make<Object>();
    QStringList notes;
    const Ref<Sprite> sprite = make<Sprite>();
    const Ref<Bar> bar = make<Bar>();
};

} // namespace

TEST_F(TweenTest, MovesByElapsedTimeAndEndsExactly)
{
    sprite->x(10);
    // Runs from 100 to 800 ms. The checks fall at 99 ms, just before the start, at 499 ms, on the
    // way, and at 800 ms.
    tween(sprite, 0.7, {TweenTo::x(0.3)}, {.delay = 0.1, .onStart = note(u"start"_s), .onComplete = note(u"end"_s)});
    clock.advance(99);
    EXPECT_EQ(sprite->x(), 10);
    clock.advance(400);
    EXPECT_GT(sprite->x(), 0.3);
    EXPECT_LT(sprite->x(), 5);
    clock.advance(301);
    // Compared without tolerance. Adding the whole difference to the start, 10 + (0.3 - 10), would
    // miss 0.3 by a rounding error, so the end value itself must be set.
    EXPECT_EQ(sprite->x(), 0.3);
    EXPECT_EQ(noted(), u"start@100 end@800");
    EXPECT_FALSE(isTweening(sprite));
}

TEST_F(TweenTest, KeepsStepWithTheFrames)
{
    // With the linear curve over one second, value equals the elapsed seconds. The frame goes from
    // 1 to 11, so after 66 ms it stands at 1.66 before rounding.
    tween(bar, 1, {TweenTo::property(&Bar::value, &Bar::value, 1), TweenTo::property(&Bar::frame, &Bar::frame, 11)},
          {.ease = Ease::Linear});
    clock.advance(33);
    Stage::getInstance()->renderFrame();
    EXPECT_DOUBLE_EQ(bar->value(), 0.033);
    clock.advance(33);
    Stage::getInstance()->renderFrame();
    EXPECT_DOUBLE_EQ(bar->value(), 0.066);
    // Of the ten frames 0.66 are done, which is rounded.
    EXPECT_EQ(bar->frame(), 2);
}

TEST_F(TweenTest, WithoutDurationItCompletesInsideTheCall)
{
    tween(sprite, 0, {TweenTo::alpha(0.5)},
          {.onStart = note(u"start"_s), .onUpdate = note(u"step"_s), .onComplete = note(u"end"_s)});
    // The clock has not moved and no frame was drawn, so the value and all three callbacks must
    // come from the call itself.
    EXPECT_EQ(sprite->alpha(), 0.5);
    EXPECT_EQ(noted(), u"start@0 step@0 end@0");
}

TEST_F(TweenTest, TakesOverOnlyItsOwnPropertiesAndOnlyWhenItBegins)
{
    // Keeps running for y after losing x at 500 ms, and therefore still completes at 1000.
    tween(sprite, 1, {TweenTo::x(100), TweenTo::y(100)}, {.onComplete = note(u"both"_s)});
    tween(sprite, 1, {TweenTo::alpha(0)}, {.onComplete = note(u"fade"_s)});
    // This one takes over x and the alpha when it begins, so that the fade never completes.
    tween(sprite, 1, {TweenTo::x(0), TweenTo::autoAlpha(1)}, {.delay = 0.5, .onComplete = note(u"late"_s)});
    clock.advance(500);
    // More than half the way at half the time, because the default curve is faster at its
    // beginning. A linear one would give exactly 50.
    EXPECT_GT(sprite->x(), 50);
    clock.advance(1000);
    EXPECT_EQ(sprite->x(), 0);
    EXPECT_EQ(sprite->y(), 100);
    EXPECT_EQ(sprite->alpha(), 1);
    EXPECT_EQ(noted(), u"both@1000 late@1500");
}

TEST_F(TweenTest, OneBeginsWhereAnotherEndsHoweverLateTheyRun)
{
    // Created first although it begins second. Its start value must be read only after the other
    // tween has reached 8, even though both moments fall into the same late frame.
    tween(bar, 1, {TweenTo::property(&Bar::value, &Bar::value, 0)}, {.delay = 0.4, .ease = Ease::Linear});
    // This one runs first, and ends when the other begins.
    tween(bar, 0.4, {TweenTo::property(&Bar::value, &Bar::value, 8)}, {.onComplete = note(u"up"_s)});
    // No tween runs in this time. The next frame makes up for all of it.
    clock.sleep(650);
    Stage::getInstance()->renderFrame();
    // A quarter of the way from 8 to 0 is done, which began at 400.
    EXPECT_DOUBLE_EQ(bar->value(), 6);
    EXPECT_EQ(notes.size(), 1);
}

TEST_F(TweenTest, StoppedOrWithoutTargetItEndsSilently)
{
    const TweenOptions noisy = {.onStart = note(u"start"_s), .onUpdate = note(u"step"_s), .onComplete = note(u"end"_s)};
    tween(sprite, 1, {TweenTo::x(100)}, noisy);
    tween(sprite, 1, {TweenTo::y(100)}, {.delay = 0.5, .onStart = note(u"late"_s)});
    {
        // Ends with this block.
        const auto gone = make<Sprite>();
        tween(gone, 1, {TweenTo::x(100)}, noisy);
    }
    // Tweens without delay report their start inside the call, but take no step there. The delayed
    // one has not begun.
    EXPECT_EQ(noted(), u"start@0 start@0");
    // Also drops the tween that still waits for its delay, so "late" is never noted.
    stopTweens(sprite);
    clock.advance(2000);
    EXPECT_EQ(noted(), u"");
    EXPECT_EQ(sprite->x(), 0);

    // Stopped by its own last step.
    tween(sprite, 0, {TweenTo::x(1)},
          {.onUpdate = {sprite.get(), [this] { stopTweens(sprite); }}, .onComplete = note(u"end"_s)});
    EXPECT_EQ(noted(), u"");
}

TEST_F(TweenTest, AnErrorEndsOnlyItsOwnCallback)
{
    QStringList errors;
    // The handler refers to the local list, so it is removed again before the list goes out of
    // scope.
    setErrorHandler([&](const QString& message, const QString&) { errors.append(message); });
    const auto fail = [] { throw Error(u"broken"_s); };
    tween(sprite, 0.01, {TweenTo::x(1)}, {.onUpdate = {listener.get(), fail}, .onComplete = note(u"end"_s)});
    delayedCall(0.01, {listener.get(), fail});
    delayedCall(0.02, note(u"call"_s));
    clock.advance(20);
    setErrorHandler(nullptr);
    EXPECT_EQ(noted(), u"end@10 call@20");
    // One error comes from the tween's update at 10 ms and one from the delayed call. The tween
    // still completes, and the later call still runs.
    EXPECT_EQ(errors.join(u' '), u"broken broken");
    // A bar has no x.
    EXPECT_THROW(tween(bar, 1, {TweenTo::x(1)}), std::exception);
    EXPECT_FALSE(isTweening(bar));
}

TEST_F(TweenTest, FadesHideAndShow)
{
    tween(sprite, 1, {TweenTo::autoAlpha(0)});
    EXPECT_TRUE(sprite->visible());
    clock.advance(1000);
    EXPECT_FALSE(sprite->visible());
    tween(sprite, 1, {TweenTo::autoAlpha(1)});
    // Fading in shows the sprite as soon as the tween begins, while its alpha is still 0. Fading
    // out hides it only at the end.
    EXPECT_TRUE(sprite->visible());
    EXPECT_EQ(sprite->alpha(), 0);
    clock.advance(1000);
    EXPECT_EQ(sprite->alpha(), 1);
}

TEST_F(TweenTest, ColorsKeepTheAlphaAndTakeOverFromEachOther)
{
    sprite->colorTransform({.alphaMultiplier = 0.5});
    // The first four values are the multipliers for red, green, blue and alpha, the next ones are
    // offsets. Half a tint of 0xFF8000 halves the colours and adds half of 255, 128 and 0, thus
    // 127.5, 64 and 0. The last case replaces the alpha too, so a case that expects 0.5 can't
    // follow it.
    struct {
        TweenTo to;
        ColorTransform end;
    } const cases[] = {
        {TweenTo::brightness(0.75), {0.75, 0.75, 0.75, 0.5}},
        {TweenTo::brightness(2), {0, 0, 0, 0.5, 255, 255, 255}},
        {TweenTo::tint(0xFF8000, 0.5), {0.5, 0.5, 0.5, 0.5, 127.5, 64}},
        {TweenTo::tint(0xFF8000, 0), {1, 1, 1, 0.5}},
        {TweenTo::colorTransform({}), {}},
    };
    for (const auto& [to, end] : cases) {
        tween(sprite, 1, {TweenTo::tint(0x123456)}, {.onComplete = note(u"lost"_s)});
        tween(sprite, 0.5, {to});
        // Long enough for the first tint to complete as well, had the second tween not taken over
        // from it.
        clock.advance(1000);
        EXPECT_EQ(sprite->colorTransform(), end);
    }
    EXPECT_EQ(noted(), u"");
}

TEST_F(TweenTest, FiltersComeAndGoAmongOthers)
{
    sprite->filters({DropShadowFilter()});
    tween(sprite, 0.1, {TweenTo::glow({.color = 0x00FF00, .blurX = 8, .blurY = 8}), TweenTo::blur(3, 4)});
    clock.advance(50);
    ASSERT_EQ(sprite->filters().size(), 3);
    clock.advance(50);
    const auto& filters = sprite->filters();
    // Counts equal filters instead of looking at an index, so the order among the filters doesn't
    // matter.
    EXPECT_EQ(std::count(filters.begin(), filters.end(), Filter(GlowFilter{.color = 0x00FF00, .blurX = 8, .blurY = 8})),
              1);
    EXPECT_EQ(std::count(filters.begin(), filters.end(), Filter(BlurFilter{.blurX = 3, .blurY = 4})), 1);
    // Filters that end without any effect are removed, and the shadow that was there before stays.
    tween(sprite, 0.1, {TweenTo::glow({.alpha = 0, .blurX = 0, .blurY = 0}), TweenTo::blur(0, 0)});
    clock.advance(100);
    EXPECT_EQ(sprite->filters(), std::vector<Filter>({DropShadowFilter()}));
}

TEST_F(TweenTest, CurvesStartAndEndWhereTheyShould)
{
    // The values follow from the usual formulas at t = 0.25: QuadOut gives 1 - 0.75² = 0.4375, and
    // CircIn gives 1 - √(1 - 0.0625) = 0.031754. BackIn is negative because it first swings back
    // behind its start.
    struct {
        Ease ease;
        double atQuarter;
    } const cases[] = {
        {Ease::Linear, 0.25},       {Ease::QuadOut, 0.4375},   {Ease::CubicOut, 0.578125},
        {Ease::CircIn, 0.031754},   {Ease::CircOut, 0.661438}, {Ease::CircInOut, 0.066987},
        {Ease::BackIn, -0.0641366}, {Ease::BackOut, 0.817410}, {Ease::BounceOut, 0.47265625},
    };
    for (const auto& [ease, atQuarter] : cases) {
        bar->value(0);
        tween(bar, 1, {TweenTo::property(&Bar::value, &Bar::value, 1)}, {.ease = ease});
        Stage::getInstance()->renderFrame();
        EXPECT_NEAR(bar->value(), 0, 1e-9) << int(ease);
        clock.advance(250);
        Stage::getInstance()->renderFrame();
        EXPECT_NEAR(bar->value(), atQuarter, 1e-6) << int(ease);
        // Stops a thousandth of a millisecond before the end, to test the curve and not the final
        // value. CircIn is so steep there that it still lacks about 0.0014, hence the wide
        // tolerance.
        clock.advance(749.999);
        Stage::getInstance()->renderFrame();
        EXPECT_NEAR(bar->value(), 1, 2e-3) << int(ease);
        // Completes the tween, so the next curve begins without one still running.
        clock.advance(1);
    }
}

TEST_F(TweenTest, DelayedCallsAreRestartedAndCancelled)
{
    struct Caller : Object {
        QString calls;
        void a() { calls += u'a'; }
        void b() { calls += u'b'; }
    };
    const auto caller = make<Caller>();
    delayedCall(1, {caller.get(), &Caller::a});
    clock.advance(900);
    // The same object and method restart the waiting call, so it is due at 1900 ms and no longer
    // at 1000. A different method of the same object counts as a separate call.
    delayedCall(1, {caller.get(), &Caller::a});
    delayedCall(1, {caller.get(), &Caller::b});
    // This ends no delayed calls.
    stopTweens(caller);
    clock.advance(900);
    EXPECT_EQ(caller->calls, u"");
    cancelDelayedCall({caller.get(), &Caller::b});
    clock.advance(100);
    EXPECT_EQ(caller->calls, u"a");
    delayedCall(0, {caller.get(), &Caller::a});
    // A call without delay is not made at once, so it can still be cancelled.
    cancelDelayedCalls(caller);
    clock.advance(100);
    EXPECT_EQ(caller->calls, u"a");
}

TEST_F(TweenTest, TimelinesPlayTheirStepsInOrder)
{
    auto timeline = make<Timeline>();
    // The steps are repeated once, after a pause of 3 seconds.
    timeline->add(bar, 0.5, {TweenTo::property(&Bar::value, &Bar::value, 5)}, {.onComplete = note(u"up"_s)})
        ->pause(0.1)
        ->call(note(u"call"_s))
        ->add(bar, 0.5, {TweenTo::property(&Bar::value, &Bar::value, 0)}, {.delay = 0.2, .onComplete = note(u"down"_s)})
        ->repeat(1, 3);
    // One round lasts 1300 ms: 500 up, 100 pause, 200 delay and 500 down. After 3 seconds the
    // second one begins at 4300, which puts its notes at 4800, 4900 and 5600.
    timeline->restart();
    clock.advance(1300);
    EXPECT_EQ(noted(), u"up@500 call@600 down@1300");
    clock.advance(3500);
    EXPECT_EQ(noted(), u"up@4800");
    clock.advance(10000);
    EXPECT_EQ(noted(), u"call@4900 down@5600");
    EXPECT_FALSE(timeline->isRunning());

    timeline->restart();
    clock.advance(400);
    // Stops within the first step, which would end at 500 ms. The value stays where it is, neither
    // finished nor set back.
    timeline->stop();
    const double stoppedAt = bar->value();
    clock.advance(1000);
    EXPECT_EQ(bar->value(), stoppedAt);
    timeline->restart();
    // Gives up the reference while the timeline runs. Its first step would have ended within the
    // next second, so the empty notes show that it ended silently.
    timeline = nullptr;
    clock.advance(1000);
    EXPECT_EQ(noted(), u"");
}
