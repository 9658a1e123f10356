#pragma once

#include "runtime/base/Callback.h"
#include "runtime/display/Filter.h"

#include <functional>
#include <vector>

class Node;

enum class Ease : quint8 {
    Linear,
    QuadOut,
    CubicOut,
    CircIn,
    CircOut,
    CircInOut,
    BackIn,
    BackOut,
    BounceOut,
};

// One property and where it goes.
class TweenTo {
public:
    static TweenTo x(double end);
    static TweenTo y(double end);
    static TweenTo width(double end);
    static TweenTo height(double end);
    static TweenTo scaleX(double end);
    static TweenTo scaleY(double end);
    static TweenTo rotation(double endDegrees);
    static TweenTo rotationY(double endDegrees);
    static TweenTo alpha(double end);
    // Hides the node at 0 and shows it when a fade-in begins.
    static TweenTo autoAlpha(double end);
    // 0 black, 1 as drawn, 2 white.
    static TweenTo brightness(double end);
    static TweenTo tint(Rgb color, double amount = 1);
    static TweenTo colorTransform(const ColorTransform& end);
    static TweenTo colorMatrix(const ColorMatrixFilter& end);
    static TweenTo blur(double endX, double endY);
    static TweenTo glow(const GlowFilter& end);
    // The frame of a movie.
    static TweenTo frame(int end);

    // Any getter and setter of the target: TweenTo::property(&GUIBar::nValue, &GUIBar::nValue, 0.5).
    template <class T>
    static TweenTo property(double (T::*get)() const, void (T::*set)(double), double end)
    {
        return custom(&typeid(T), &get, sizeof(get),
                      {[get](Object* target) { return (dynamic_cast<T&>(*target).*get)(); },
                       [set](Object* target, double value) { (dynamic_cast<T&>(*target).*set)(value); }},
                      end);
    }

private:
    friend class Tween;

    struct Access {
        std::function<double(Object*)> get;
        std::function<void(Object*, double)> set;
    };
    static TweenTo custom(const std::type_info* owner, const void* getter, std::size_t size, Access access, double end);

    // Which property this is: two tweens of one target fight for equal ones.
    QByteArray _key;
    std::function<std::vector<double>(Object*)> _read;
    std::function<void(Object*, const std::vector<double>&)> _write;
    std::vector<double> _end;
};

struct TweenOptions {
    double delay = 0;
    Ease ease = Ease::QuadOut;
    // After the delay; at each step; after the exact end values are set.
    Callback<> onStart = {};
    Callback<> onUpdate = {};
    Callback<> onComplete = {};
};

// Moves properties of an object to new values:
//
//     tween(_spContent, 0.3, {TweenTo::x(100), TweenTo::autoAlpha(0)}, {.ease = Ease::BackOut, .onComplete = {this, &GUI::gone}});
//
// It takes over from other tweens of that object only the properties that it moves, and only when it begins. A duration of 0
// sets the end values and completes inside the call.
void tween(Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options = {});

// Stops all tweens of an object; nothing is called back.
void stopTweens(Object* target);
bool isTweening(const Object* target);

// Calls once after so many seconds, unless it is cancelled or its object is gone. The same callback asked for again starts
// afresh.
void delayedCall(double seconds, const Callback<>& callback);
void cancelDelayedCall(const Callback<>& callback);
void cancelDelayedCalls(Object* object);

// Steps one after another: tweens, pauses and calls; may be repeated.
class Timeline : public Object {
public:
    Timeline* add(Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options = {});
    Timeline* pause(double seconds);
    Timeline* call(const Callback<>& callback);

    // Further rounds after the first (-1: without end), with a pause between them.
    void repeat(int rounds, double pauseSeconds = 0);

    void restart();
    void stop();
    bool isRunning() const;

private:
    struct Step;
    void next();

    std::vector<Ref<Step>> _steps;
    std::size_t _position = 0;
    int _rounds = 0;
    int _roundsLeft = 0;
    double _pause = 0;
    bool _running = false;
};
