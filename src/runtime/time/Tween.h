#pragma once

#include "runtime/base/Callback.h"
#include "runtime/display/Color.h"

#include <QEasingCurve>

#include <array>
#include <bit>
#include <cmath>
#include <functional>
#include <vector>

struct ColorMatrixFilter;
struct GlowFilter;
class Tween;

enum class Ease : quint8 {
    Linear = QEasingCurve::Linear,
    QuadOut = QEasingCurve::OutQuad,
    CubicIn = QEasingCurve::InCubic,
    CubicOut = QEasingCurve::OutCubic,
    CircIn = QEasingCurve::InCirc,
    CircOut = QEasingCurve::OutCirc,
    CircInOut = QEasingCurve::InOutCirc,
    BackIn = QEasingCurve::InBack,
    BackOut = QEasingCurve::OutBack,
    BounceOut = QEasingCurve::OutBounce,
};

// A property and the value to which it goes.
class TweenTo {
public:
    static TweenTo x(double end);
    static TweenTo y(double end);
    // Moves the width of what is drawn, by scaling the node.
    static TweenTo width(double end);
    static TweenTo height(double end);
    static TweenTo scaleX(double end);
    static TweenTo scaleY(double end);
    static TweenTo rotation(double endDegrees);
    static TweenTo rotationY(double endDegrees);
    static TweenTo alpha(double end);
    // Moves the alpha, hides the node at 0, and shows it when a fade-in begins. A hidden node fades in from 0.
    static TweenTo autoAlpha(double end);

    // Moves the brightness: 0 is black, 1 as drawn, 2 white. Brightness, tint and colour transform are one property:
    // each takes over from the others. Brightness and tint keep the alpha.
    static TweenTo brightness(double end);
    // Moves the tint towards a colour. An amount of 0 takes the tint off.
    static TweenTo tint(Rgb color, double amount = 1);
    static TweenTo colorTransform(const ColorTransform& end);

    // Moves a filter. It is added where the node has none of its kind, and taken off when it ends without effect.
    static TweenTo colorMatrix(const ColorMatrixFilter& end);
    static TweenTo blur(double endX, double endY);
    static TweenTo glow(const GlowFilter& end);

    // Moves any number that the target has a getter and a setter for: TweenTo::property(&GUIBar::nValue,
    // &GUIBar::nValue, 0.5). Whole numbers, such as the frame of a movie, are rounded.
    template <class G, class R, class S, class V>
    static TweenTo property(R (G::*get)() const, void (S::*set)(V), std::type_identity_t<V> end)
    {
        return number(
            idOf(set), [get](Object* target) { return double((dynamic_cast<G&>(*target).*get)()); },
            [set](Object* target, double value) {
                if constexpr (std::is_integral_v<V>)
                    value = std::round(value);
                (dynamic_cast<S&>(*target).*set)(V(value));
            },
            double(end));
    }

private:
    friend class Tween;

    // Tells properties apart, since two tweens of one target fight for the same one. It holds the bytes of the pointer
    // to the member function that writes the property.
    using Id = std::array<quintptr, 2>;
    // Moves the target a part of the way: 0 is the start, 1 the end. Ease::BackOut goes beyond them for a while.
    using Move = std::function<void(Object* target, double part)>;
    // Called when the tween begins: reads the target's value, and returns the function that moves it on from there.
    using Begin = std::function<Move(Object* target)>;

    template <class Setter>
    static Id idOf(Setter set)
    {
        return std::bit_cast<Id>(set);
    }
    static TweenTo number(const Id& id, std::function<double(Object*)> get, std::function<void(Object*, double)> set,
                          double end);
    // endFor() returns the end, which may keep some of the start.
    static TweenTo colors(std::function<ColorTransform(const ColorTransform& start)> endFor);
    // A target without such a filter starts from `none`.
    template <class F>
    static TweenTo filter(const F& end, const F& none);

    TweenTo(const Id& id, Begin begin) : _id(id), _begin(std::move(begin)) {}

    Id _id;
    Begin _begin;
};

struct TweenOptions {
    // The seconds until the tween begins.
    double delay = 0;
    Ease ease = Ease::QuadOut;
    // Called after the delay.
    Callback<> onStart = {};
    // Called after each step.
    Callback<> onUpdate = {};
    // Called once the target has its exact end values.
    Callback<> onComplete = {};
};

// Moves properties of an object to new values:
//
//     tween(_spContent, 0.3, {TweenTo::x(100), TweenTo::autoAlpha(0)},
//           {.ease = Ease::BackOut, .onComplete = {this, &GUI::gone}});
//
// When it begins, it takes its properties away from other tweens of the object. A tween that has lost all of its
// properties ends without calling anybody, and so does one whose target is gone: a tween does not keep it. Without a
// delay a tween begins inside this call, and with 0 seconds it also completes there.
void tween(Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options = {});

// Stops all tweens of an object where they are, also those that wait; nothing is called back.
void stopTweens(Object* target);
bool isTweening(const Object* target);

// Calls once after so many seconds, always in a later turn. Nothing is called if the callback's object is gone by then.
// If the same callback waits already, it waits anew.
void delayedCall(double seconds, const Callback<>& callback);
void cancelDelayedCall(const Callback<>& callback);
void cancelDelayedCalls(Object* object);

// Steps one after another: tweens, pauses and calls. Runs while somebody holds it:
//
//     _animation = make<Timeline>();
//     _animation->add(_badge, 0.5, {TweenTo::x(5)})->add(_badge, 0.5, {TweenTo::x(0)})->repeat(-1, 3);
//     _animation->restart();
class Timeline : public Object {
public:
    ~Timeline() override;

    Timeline* add(Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options = {});
    Timeline* pause(double seconds);
    Timeline* call(const Callback<>& callback);

    // Sets the further rounds after the first (-1: without end), with a pause between them.
    void repeat(int rounds, double pauseSeconds = 0);

    // Plays from the first step on, from where the targets are now.
    void restart();
    // Stops the steps, and leaves the targets where they are.
    void stop();
    bool isRunning() const { return _running; }

private:
    struct Step;
    void next();

    std::vector<Ref<Step>> _steps;
    std::size_t _position = 0;
    Ref<Tween> _tween;
    int _rounds = 0;
    int _roundsLeft = 0;
    double _pause = 0;
    bool _running = false;
};
