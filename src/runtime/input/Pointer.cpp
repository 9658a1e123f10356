#include "runtime/input/Pointer.h"

#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/input/Fingertip.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Clock.h"

#include <cstdlib>

namespace {

constexpr double DoubleClickMilliseconds = 400;
// What a finger does sooner than this was begun before the player could see what has changed.
constexpr double ReactionMilliseconds = 250;
// Whoever taps on because nothing happens does so at least as often, and needs that long to see that something has.
constexpr double ImpatienceMilliseconds = 1000;
// A swipe covers this part of the stage's height in this time, and goes at least twice as far one way as the other.
constexpr double SwipeMilliseconds = 200;
constexpr double SwipeShare = 1.0 / 16;
// Two taps are in the same place if they are no farther apart than this part of the stage's height.
constexpr double SamePlaceShare = 1.0 / 16;

bool has(const std::vector<Weak<Node>>& nodes, const Node* node)
{
    return std::any_of(nodes.begin(), nodes.end(), [&](const Weak<Node>& one) { return one.get() == node; });
}

int sign(double distance) { return distance < 0 ? -1 : 1; }

} // namespace

Pointer* Pointer::getInstance() { return single<Pointer>(); }

void Pointer::press(const QPointF& place, Qt::KeyboardModifiers modifiers, double reach)
{
    if (_pressed)
        return;
    _reach = reach;
    _hasClosedBubble = false;
    _tapsOn = isSamePlace(place) && Clock::current().elapsedTime() - _clickTime <= ImpatienceMilliseconds;
    _mayOrder = !_tapsOn || !(isQuick() || hasComeUp(place, ImpatienceMilliseconds));
    _trail.clear();
    const Ref<Node> target = arrive(place, modifiers);
    _isIgnored = !reaches(place);
    _lastPress = place;
    if (!_isIgnored)
        begin(target);
}

// Lets the node at the pointer's place hear of the finger.
void Pointer::begin(const Ref<Node>& target)
{
    _isIgnored = false;
    _answerTime = Never;
    _pressed = target;
    _trail.push_back({Clock::current().elapsedTime(), _place});
    Finger::getInstance()->press(target, _place);
    send(PointerEvent::MOUSE_DOWN, target);
}

void Pointer::move(const QPointF& place, Qt::KeyboardModifiers modifiers)
{
    if (!QRectF({}, Stage::getInstance()->size()).contains(place)) {
        cancel();
        leave();
        return;
    }
    // Only taps are ignored. A finger that goes on from there drags or swipes what the player sees.
    if (_isIgnored && !isSamePlace(place))
        begin(arrive(_lastPress, modifiers));
    const Ref<Node> target = arrive(place, modifiers);
    // The pressed node hears at once that the finger moves something else.
    if (_pressed && Finger::getInstance()->takeLetGo())
        send(PointerEvent::RELEASE_OUTSIDE, _pressed);
    send(PointerEvent::MOUSE_MOVE, target);
}

void Pointer::release(const QPointF& place, Qt::KeyboardModifiers modifiers)
{
    if (!_pressed) {
        // The press was ignored, or cancelled. It is part of a quick series too: of three taps the last one does not
        // count either.
        _isIgnored = false;
        _clicked = nullptr;
        _clickTime = Clock::current().elapsedTime();
        return;
    }
    const Ref<Node> target = arrive(place, modifiers);
    const Ref<Node> pressed = std::exchange(_pressed, nullptr);
    // A listener of rollOut or rollOver may have cancelled the press just now.
    if (!pressed)
        return;
    Finger* const finger = Finger::getInstance();
    const bool pulls = finger->isPulling(), taps = finger->isTap();
    // Looks for what answers the tap before it does, since it may be gone afterwards.
    const Sprite* const answering = Fingertip::answering(pressed);
    const bool isAnswered = answering && taps && !pulls && target == pressed;
    if (isAnswered && finger->isFree()) {
        _answering = answering;
        _answerTime = Clock::current().elapsedTime();
    }
    const bool swiped = sendSwipe(pressed);
    // A finger that has pulled something is lifted off that, and not off the node that lies there now.
    send(PointerEvent::MOUSE_UP, pulls ? Ref<Node>(Stage::getInstance()) : target);
    // A pressed node from which something was pulled away may have got its releaseOutside already, in move().
    const bool isLeft = pulls ? finger->takeLetGo() : target != pressed;
    if (isLeft)
        send(PointerEvent::RELEASE_OUTSIDE, pressed);
    else if (taps && !pulls && !swiped)
        tap(pressed, isAnswered);
}

// Clicks the pressed node. If nothing answers there, taps the target that the finger has missed.
void Pointer::tap(const Ref<Node>& pressed, bool isAnswered)
{
    // A finger that has caught or gripped something, such as a list that runs on, has missed nothing. Neither has one
    // that has closed a bubble.
    const bool mayHaveMissed = !isAnswered && _reach > 0 && Finger::getInstance()->isFree() && !_hasClosedBubble;
    click(pressed);
    if (!mayHaveMissed)
        return;
    if (const std::optional<QPointF> place = Fingertip(_reach).targetBeside(pressed, _place))
        tapAt(*place);
}

// Taps exactly there: without a reach the tap looks for no other target. It is the same touch, and no second one.
void Pointer::tapAt(const QPointF& place)
{
    const bool mayOrderNow = mayOrder() && !(_tapsOn && hasComeUp(place, ImpatienceMilliseconds));
    press(place, _modifiers);
    _mayOrder = mayOrderNow;
    release(place, _modifiers);
}

Node* Pointer::touched() const
{
    Node* const hit = _pressed ? Stage::getInstance()->nodeAt(_place) : nullptr;
    if (!hit || _reach <= 0 || Fingertip::answering(hit))
        return hit;
    const std::optional<QPointF> beside = Fingertip(_reach).targetBeside(hit, _place);
    return beside ? Stage::getInstance()->nodeAt(*beside) : hit;
}

void Pointer::aimAgain()
{
    if (_pressed)
        _pressed = arrive(_place, _modifiers);
}

void Pointer::wheel(const QPointF& place, int steps, Qt::KeyboardModifiers modifiers)
{
    send(PointerEvent::MOUSE_WHEEL, arrive(place, modifiers), steps);
}

QPointF Pointer::speed(const Node* space) const
{
    // The speed is that of the last milliseconds: the finger's way in this span, divided by the time. The time counts
    // as Shortest at least, because events that were held up come all at once.
    constexpr double Span = 50, Shortest = 10;
    // Finds the step in which the finger came to where it is now. If it has been there for longer than the span, or
    // always, it rests.
    const auto isElsewhere = [&](const Step& step) { return step.place != _trail.back().place; };
    auto arrival = std::find_if(_trail.rbegin(), _trail.rend(), isElsewhere);
    if (arrival == _trail.rend())
        return {};
    --arrival;
    if (_trail.back().time - arrival->time > Span)
        return {};
    auto start = arrival;
    while (start + 1 != _trail.rend() && arrival->time - start->time < Span)
        ++start;
    const QPointF way = space->globalToLocal(arrival->place) - space->globalToLocal(start->place);
    return way * 1000 / std::max(Shortest, arrival->time - start->time);
}

void Pointer::cancel()
{
    _isIgnored = false;
    const Ref<Node> pressed = std::exchange(_pressed, nullptr);
    if (!pressed)
        return;
    Finger::getInstance()->cancel();
    const Ref<Node> stage = Stage::getInstance();
    send(PointerEvent::MOUSE_UP, stage);
    if (pressed != stage)
        send(PointerEvent::RELEASE_OUTSIDE, pressed);
}

void Pointer::cameUp(const Sprite* sprite)
{
    if (_isTelling) {
        // For a second quick tap the control is another one now.
        if (sprite && sprite->contains(_answering))
            _answering = nullptr;
        return;
    }
    const double now = Clock::current().elapsedTime();
    std::erase_if(_arrivals, [&](const Arrival& one) { return now - one.time > ImpatienceMilliseconds; });
    _arrivals.push_back({sprite, now});
}

bool Pointer::reaches(const QPointF& place) const
{
    const Stage* const stage = Stage::getInstance();
    const double now = Clock::current().elapsedTime();
    const bool isSecondTap = now - _answerTime <= DoubleClickMilliseconds && isSamePlace(place);
    if (isSecondTap && (!_answering || Fingertip::answering(stage->nodeAt(_lastPress)) != _answering))
        return false;
    return !hasComeUp(place, ReactionMilliseconds);
}

bool Pointer::hasComeUp(const QPointF& place, double milliseconds) const
{
    const Node* const target = Stage::getInstance()->nodeAt(place);
    const double since = Clock::current().elapsedTime() - milliseconds;
    return std::ranges::any_of(
        _arrivals, [&](const Arrival& one) { return one.sprite && one.sprite->contains(target) && one.time >= since; });
}

bool Pointer::isSamePlace(const QPointF& place) const
{
    const QPointF way = place - _lastPress;
    return std::hypot(way.x(), way.y()) <= Stage::getInstance()->size().height() * SamePlaceShare;
}

bool Pointer::isQuick() const { return Clock::current().elapsedTime() - _clickTime <= DoubleClickMilliseconds; }

void Pointer::leave() { hover(nullptr); }

Qt::CursorShape Pointer::cursorShape() const
{
    if (_cursor == u"ibeam")
        return Qt::IBeamCursor;
    const bool tappable = std::any_of(_hovered.begin(), _hovered.end(), [](const Weak<Node>& node) {
        const auto* sprite = as<Sprite>(node.get());
        return sprite && sprite->buttonMode();
    });
    return _cursor == u"hand" || tappable ? Qt::PointingHandCursor : Qt::ArrowCursor;
}

// Moves the pointer to a place. Returns the node that lies there, or else the stage. The node is found before listeners
// hear of the move, since they may change what lies there.
Ref<Node> Pointer::arrive(const QPointF& place, Qt::KeyboardModifiers modifiers)
{
    Stage* stage = Stage::getInstance();
    stage->pointerMoved(place);
    _place = place;
    _modifiers = modifiers;
    if (_pressed) {
        const double now = Clock::current().elapsedTime();
        std::erase_if(_trail, [&](const Step& step) { return step.time < now - SwipeMilliseconds; });
        _trail.push_back({now, place});
        Finger::getInstance()->move(place);
    }
    const Ref<Node> hit = stage->nodeAt(place);
    hover(hit);
    return hit ? hit : Ref<Node>(stage);
}

void Pointer::hover(Node* innermost)
{
    std::vector<Weak<Node>> now;
    for (Node* node = innermost; node && node->parent(); node = node->parent())
        now.push_back(node);
    const std::vector<Weak<Node>> before = std::exchange(_hovered, now);

    for (const Weak<Node>& node : before) {
        if (node && !has(now, node))
            send(PointerEvent::ROLL_OUT, node.get());
    }
    for (auto node = now.rbegin(); node != now.rend(); ++node) {
        if (*node && !has(before, *node))
            send(PointerEvent::ROLL_OVER, node->get());
    }
}

void Pointer::send(const QString& type, const Ref<Node>& target, int delta)
{
    const bool bubbles = type != PointerEvent::ROLL_OVER && type != PointerEvent::ROLL_OUT;
    PointerEvent event(type, _place, bubbles);
    event.delta(delta);
    event.buttonDown(_pressed);
    event.modifiers(_modifiers);
    const bool wasTelling = std::exchange(_isTelling, true);
    target->dispatchEvent(event);
    _isTelling = wasTelling;
}

// Sends a swipe, if the touch was one. Returns whether somebody heard of it: such a touch is no click.
bool Pointer::sendSwipe(const Ref<Node>& pressed)
{
    const QPointF way = _trail.back().place - _trail.front().place;
    const double along = std::max(std::abs(way.x()), std::abs(way.y()));
    const double across = std::min(std::abs(way.x()), std::abs(way.y()));
    if (along < Stage::getInstance()->size().height() * SwipeShare || along < 2 * across)
        return false;

    bool isHeard = false;
    for (const Node* node = pressed; node && !isHeard; node = node->parent())
        isHeard = node->hasEventListener(SwipeEvent::SWIPE);
    const bool sideways = std::abs(way.x()) == along;
    pressed->dispatchEvent(SwipeEvent(sideways ? sign(way.x()) : 0, sideways ? 0 : sign(way.y())));
    return isHeard;
}

void Pointer::click(const Ref<Node>& target)
{
    const bool isSecond = _clicked == target && isQuick();
    _clicked = isSecond ? nullptr : target.get();
    _clickTime = Clock::current().elapsedTime();
    bool isDoubleClick = false;
    for (const Node* node = target; isSecond && node && !isDoubleClick; node = node->parent())
        isDoubleClick = node->doubleClickEnabled();
    send(PointerEvent::CLICK, target);
    if (isDoubleClick)
        send(PointerEvent::DOUBLE_CLICK, target);
}
