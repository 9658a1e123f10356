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
// Whoever still taps something so long after it has changed means it, however quickly he taps.
constexpr double SeriesMilliseconds = 1000;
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
    _hasChangedSomething = _hasClosedBubble = false;
    _mayOrder = !isQuick() || !isSamePlace(place);
    _trail.clear();
    const Ref<Node> target = arrive(place, modifiers);
    const bool isMeant = reaches(place);
    _lastPress = place;
    if (!isMeant)
        return;
    // Forgets the changes of what this press has reached: it takes all further presses, until it changes again. Only
    // what has come up by surprise takes none until its time is over. While a screen waits for an answer, a press
    // reaches no more than the cover above it, so the changes below the cover still count.
    std::erase_if(_changes, [&](const Change& change) {
        const auto* sprite = as<Sprite>(change.node.get());
        return (change.isNewMeaning || !change.isSurprise) && sprite && sprite->contains(target);
    });
    _pressed = target;
    _lastPressed = target.get();
    _trail.push_back({Clock::current().elapsedTime(), place});
    Finger::getInstance()->press(target, place);
    send(PointerEvent::MOUSE_DOWN, target);
}

void Pointer::move(const QPointF& place, Qt::KeyboardModifiers modifiers)
{
    if (!QRectF({}, Stage::getInstance()->size()).contains(place)) {
        cancel();
        leave();
        return;
    }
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
    const bool swiped = sendSwipe(pressed);
    // A finger that has pulled something is lifted off that, and not off the node that lies there now.
    send(PointerEvent::MOUSE_UP, pulls ? Ref<Node>(Stage::getInstance()) : target);
    // A pressed node from which something was pulled away may have got its releaseOutside already, in move().
    const bool isLeft = pulls ? finger->takeLetGo() : target != pressed;
    if (isLeft)
        send(PointerEvent::RELEASE_OUTSIDE, pressed);
    else if (taps && !pulls && !swiped)
        tap(pressed);
}

// Clicks the pressed node. If nothing answers there, taps the target that the finger has missed.
void Pointer::tap(const Ref<Node>& pressed)
{
    if (const Sprite* const answers = Fingertip::answering(pressed)) {
        _answered = answers;
        click(pressed);
        return;
    }
    const bool isSecond = _answered && isQuick();
    // A finger that has caught or gripped something, such as a list that runs on, has missed nothing.
    const bool mayHaveMissed = _reach > 0 && Finger::getInstance()->isFree();
    click(pressed);
    if (!mayHaveMissed || _hasChangedSomething)
        return;
    const std::optional<QPointF> place = Fingertip(_reach).targetBeside(pressed, _place);
    if (!place)
        return;
    // Ignores the second of two quick taps if it would count for the neighbour of what the first one has taken away.
    if (isSecond && Fingertip::answering(Stage::getInstance()->nodeAt(*place)) != _answered)
        return;
    tapAt(*place);
}

// Taps exactly there: without a reach the tap looks for no other target. It is the same touch, and no second one.
void Pointer::tapAt(const QPointF& place)
{
    const bool mayOrderNow = mayOrder();
    press(place, _modifiers);
    _mayOrder = mayOrderNow;
    release(place, _modifiers);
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
    const Ref<Node> pressed = std::exchange(_pressed, nullptr);
    if (!pressed)
        return;
    Finger::getInstance()->cancel();
    const Ref<Node> stage = Stage::getInstance();
    send(PointerEvent::MOUSE_UP, stage);
    if (pressed != stage)
        send(PointerEvent::RELEASE_OUTSIDE, pressed);
}

// What changes while listeners hear of a touch is the player's own doing, and no surprise.
void Pointer::cameUp(Node* node) { addChange({.node = node, .isSurprise = !_isTelling}); }

void Pointer::changedMeaning(Node* button)
{
    addChange({.node = button, .isSurprise = !_isTelling, .isNewMeaning = true});
}

void Pointer::showsResult(Node* node)
{
    // Forgets that the node has come up by surprise.
    std::erase_if(_changes, [&](const Change& one) { return one.node == node; });
    addChange({.node = node, .isSurprise = false});
}

void Pointer::addChange(const Change& change)
{
    _hasChangedSomething = true;
    const double now = Clock::current().elapsedTime();
    // Forgets older changes: once a quick series of taps must be over, none of them makes the pointer ignore a tap.
    std::erase_if(_changes, [&](const Change& one) { return !one.node || now - one.time > SeriesMilliseconds; });
    _changes.push_back(change);
    _changes.back().time = now;
}

void Pointer::goesAway(const Sprite* sprite)
{
    _hasChangedSomething = true;
    // The whole stage counts as new, since anything may have lain below the sprite.
    if (sprite->contains(_lastPressed))
        addChange({.node = Stage::getInstance(), .isSurprise = false});
}

void Pointer::builtAgain(const Sprite* sprite)
{
    // Forgets the stage as well: it counts as new if the tap has closed something, such as a bubble in the sprite.
    std::erase_if(_changes,
                  [&](const Change& one) { return sprite->contains(one.node) || one.node == Stage::getInstance(); });
    // Forgets the tapped node: it lies in the former sprite, which may go only now, and was not tapped away.
    _lastPressed = nullptr;
}

bool Pointer::reaches(const QPointF& place) const
{
    const Node* const target = Stage::getInstance()->nodeAt(place);
    return std::ranges::all_of(_changes, [&](const Change& change) {
        const auto* sprite = as<Sprite>(change.node.get());
        if (!sprite || !sprite->contains(target))
            return true;
        return change.isNewMeaning ? isMeantForChanged(change) : isMeantForNew(change, place);
    });
}

bool Pointer::isMeantForNew(const Change& change, const QPointF& place) const
{
    const bool isSeen = Clock::current().elapsedTime() - change.time > DoubleClickMilliseconds;
    // What the player has brought himself takes a tap at once, except in the place where he has just tapped.
    return isSeen || (!change.isSurprise && !isSamePlace(place));
}

bool Pointer::isMeantForChanged(const Change& change) const
{
    // After a tap elsewhere, the player has chosen the button as it is now.
    if (!change.node->hitTestPoint(_lastPress))
        return true;
    const double age = Clock::current().elapsedTime() - change.time;
    const bool isSeen = !change.isSurprise || age > ReactionMilliseconds;
    return isSeen && (!isQuick() || age > SeriesMilliseconds);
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
