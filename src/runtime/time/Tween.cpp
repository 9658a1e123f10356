#include "runtime/time/Tween.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/display/NextFrame.h"
#include "runtime/display/Stage.h"
#include "runtime/time/Clock.h"

namespace {

constexpr double Never = std::numeric_limits<double>::infinity();

double eased(Ease ease, double part) { return QEasingCurve(QEasingCurve::Type(ease)).valueForProgress(part); }

// Whether the target lies in something hidden, such as a slide that is not on show: nobody waits for the steps of its
// tweens.
bool isHidden(const Object* target)
{
    const auto* node = as<const Node>(target);
    while (node && node->visible())
        node = node->parent();
    return node;
}

// Turns seconds into whole milliseconds, so that a time does not slip by the last digit of a fraction.
double milliseconds(double seconds) { return seconds > 0 ? std::round(seconds * 1000) : 0; }

} // namespace

// A tween under way. A delayed call is one that moves nothing and takes no time.
class Tween : public Object {
public:
    enum Kind : bool { Moves, Calls };

    Tween(Kind kind, Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options)
        : _kind(kind),
          _target(target),
          _values(values),
          _options(options),
          _due(Clock::current().elapsedTime() + milliseconds(options.delay)),
          _duration(milliseconds(seconds))
    {}

    bool is(Kind kind, const Object* target) const { return !isOver() && _kind == kind && target && _target == target; }
    bool calls(const Callback<>& callback) const { return _kind == Calls && _options.onComplete == callback; }

    // Whether the tween begins in a later turn, as every delayed call does.
    bool beginsLater() const { return _kind == Calls || _options.delay > 0; }
    // Returns when the tween begins or, once it has begun, ends.
    double due() const { return _due; }
    bool hasBegun() const { return _hasBegun; }
    // Whether nobody waits for the tween's steps.
    bool isHidden() const { return !_options.onUpdate && ::isHidden(_target.get()); }
    bool isOver() const { return _due == Never; }
    void stop() { _due = Never; }

    void begin(const std::vector<Ref<Tween>>& others)
    {
        // Counts as over until all values are read. If reading one throws an error, the tween stays over.
        const double now = std::exchange(_due, Never);
        const Ref<Object> target = _target.get();
        if (!target)
            return;
        for (const TweenTo& value : _values)
            _moves.push_back({value._id, value._begin(target)});
        _due = now + _duration;
        _hasBegun = true;
        for (const Ref<Tween>& other : others)
            if (other != this && other->is(Moves, target))
                other->loseTo(*this);
        guard([&] { _options.onStart(); });
    }

    void move(double now)
    {
        if (_hasBegun && !isOver())
            moveTo(eased(_options.ease, 1 - (_due - now) / _duration));
    }

    void end()
    {
        moveTo(1);
        if (isOver())
            return;
        stop();
        guard([&] { _options.onComplete(); });
    }

private:
    struct Moving {
        TweenTo::Id id;
        TweenTo::Move move;
        bool isLost = false;
    };

    void moveTo(double part)
    {
        const Ref<Object> target = _target.get();
        if (!target)
            return stop();
        // Asks before each value whether the tween is over, since what a setter sets off may stop it.
        for (const Moving& moving : _moves)
            if (!isOver() && !moving.isLost)
                guard([&] { moving.move(target, part); });
        if (!isOver())
            guard([&] { _options.onUpdate(); });
    }

    // Gives up the properties that the other tween moves.
    void loseTo(const Tween& other)
    {
        bool losesAny = false;
        for (Moving& moving : _moves)
            for (const Moving& taken : other._moves)
                if (moving.id == taken.id)
                    losesAny = moving.isLost = true;
        if (losesAny && std::all_of(_moves.begin(), _moves.end(), std::mem_fn(&Moving::isLost)))
            stop();
    }

    Kind _kind;
    Weak<Object> _target;
    std::vector<TweenTo> _values;
    TweenOptions _options;
    double _due;
    double _duration;
    bool _hasBegun = false;
    std::vector<Moving> _moves;
};

namespace {

class Tweens : public Object {
public:
    static Tweens* getInstance() { return single<Tweens>(); }

    const std::vector<Ref<Tween>>& all() const { return _tweens; }

    // Takes a copy, since a callback may drop the caller's Ref.
    void start(const Ref<Tween> tween)
    {
        _tweens.push_back(tween);
        if (!tween->beginsLater()) {
            const double now = tween->due();
            tween->begin(_tweens);
            // A tween without a duration is due to end at once.
            if (tween->due() <= now)
                tween->end();
        }
        arm();
    }

private:
    void step()
    {
        const double now = Clock::current().elapsedTime();
        // Copies the list, so that tweens which the calls start wait for the next turn.
        const std::vector<Ref<Tween>> tweens = _tweens;
        while (const Ref<Tween> next = earliest(tweens, now)) {
            guard([&] {
                if (next->hasBegun())
                    next->end();
                else
                    next->begin(_tweens);
            });
        }
        for (const Ref<Tween>& tween : tweens)
            tween->move(now);
        arm();
    }

    // Returns the tween that was due to begin or end first; nullptr if none is due by now. However late a step comes,
    // tweens so begin and end in their order, and one that begins when another ends goes on from there.
    static Tween* earliest(const std::vector<Ref<Tween>>& tweens, double now)
    {
        Tween* first = nullptr;
        // Of two that are due at the same moment, the one that ends comes before the one that begins.
        const auto moment = [](const Tween* tween) { return std::pair(tween->due(), !tween->hasBegun()); };
        for (const Ref<Tween>& tween : tweens)
            if (tween->due() <= now && (!first || moment(tween) < moment(first)))
                first = tween;
        return first;
    }

    // Forgets the tweens that are over, and sees to it that step() is called when the others need it.
    void arm()
    {
        std::erase_if(_tweens, std::mem_fn(&Tween::isOver));
        if (_tweens.empty())
            return _timer.stop();
        const double now = Clock::current().elapsedTime();
        double due = Never;
        bool isMoving = false, isSeen = false;
        for (const Ref<Tween>& tween : _tweens) {
            due = std::min(due, tween->due());
            isMoving |= tween->hasBegun();
            isSeen |= tween->hasBegun() && !tween->isHidden();
        }
        Stage* const stage = Stage::getInstance();
        constexpr double Second = 1000;
        const double frame = Second / stage->frameRate();
        if (frame > Second) {
            // In the background frames are rare, and so are steps, since each of them wakes the phone. The first frame
            // that the player sees again brings all that is due.
            NextFrame::getInstance()->callBefore({this, &Tweens::step});
            due = std::max(due, now + frame);
        } else if (isSeen) {
            // Steps with the frames. If the next one is late by half its time, the timer steps instead.
            constexpr double Patience = 1.5;
            stage->callNextFrame({this, &Tweens::step});
            due = std::min(due, now + Patience * frame);
        } else if (isMoving) {
            // What is hidden needs no frame of its own, but moves with those that are drawn for others.
            NextFrame::getInstance()->callBefore({this, &Tweens::step});
        }
        _timer.start(due - now, {this, &Tweens::step});
    }

    std::vector<Ref<Tween>> _tweens;
    Timer _timer;
};

} // namespace

void tween(Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options)
{
    if (!target)
        throw Error(u"A tween needs a target."_s);
    Tweens::getInstance()->start(make<Tween>(Tween::Moves, target, seconds, values, options));
}

void stopTweens(Object* target)
{
    for (const Ref<Tween>& tween : Tweens::getInstance()->all())
        if (tween->is(Tween::Moves, target))
            tween->stop();
}

bool isTweening(const Object* target)
{
    const auto& all = Tweens::getInstance()->all();
    return std::any_of(all.begin(), all.end(), [&](const Tween* tween) { return tween->is(Tween::Moves, target); });
}

void delayedCall(double seconds, const Callback<>& callback)
{
    cancelDelayedCall(callback);
    Tweens::getInstance()->start(make<Tween>(Tween::Calls, callback.object(), 0, std::vector<TweenTo>(),
                                             TweenOptions{.delay = seconds, .onComplete = callback}));
}

void cancelDelayedCall(const Callback<>& callback)
{
    for (const Ref<Tween>& tween : Tweens::getInstance()->all())
        if (tween->calls(callback))
            tween->stop();
}

void cancelDelayedCalls(Object* object)
{
    for (const Ref<Tween>& tween : Tweens::getInstance()->all())
        if (tween->is(Tween::Calls, object))
            tween->stop();
}

struct Timeline::Step : Object {
    Weak<Object> target;
    double seconds = 0;
    std::vector<TweenTo> values;
    TweenOptions options;
};

Timeline::~Timeline()
{
    if (_tween)
        _tween->stop();
}

Timeline* Timeline::add(Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options)
{
    const Ref<Step> step = make<Step>();
    step->target = target;
    step->seconds = seconds;
    step->values = values;
    step->options = options;
    _steps.push_back(step);
    return this;
}

// A pause and a call are tweens that move nothing.
Timeline* Timeline::pause(double seconds) { return add(this, seconds, {}); }
Timeline* Timeline::call(const Callback<>& callback) { return add(this, 0, {}, {.onComplete = callback}); }

void Timeline::repeat(int rounds, double pauseSeconds)
{
    _rounds = rounds;
    _pause = pauseSeconds;
}

void Timeline::restart()
{
    stop();
    _position = 0;
    _roundsLeft = _rounds;
    _running = true;
    next();
}

void Timeline::stop()
{
    _running = false;
    cancelDelayedCall({this, &Timeline::next});
    if (_tween)
        _tween->stop();
}

void Timeline::next()
{
    if (_position < _steps.size()) {
        const Ref<Step> step = _steps[_position++];
        _tween = make<Tween>(Tween::Moves, step->target, step->seconds, step->values, step->options);
        // The next step follows after this one's time, not at the tween's end: a tween whose target is gone has none.
        // The call is ordered after the tween is made, so that it is not due before that ends, and before the tween
        // starts, since what the tween calls may stop the timeline.
        delayedCall(step->options.delay + step->seconds, {this, &Timeline::next});
        Tweens::getInstance()->start(_tween);
    } else if (_roundsLeft != 0) {
        --_roundsLeft;
        _position = 0;
        delayedCall(_pause, {this, &Timeline::next});
    } else {
        _running = false;
    }
}
