#include "elements/stadium/PinHop.h"

#include "core/storage/Settings.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/MathUtils.h"
#include "runtime/time/Tween.h"

void hop(GUIElement* pin, double nHeight, const Callback<>& onLanded)
{
    constexpr double Rise = 0.5, Fall = 0.5;
    const double yRest = pin->y();
    tween(pin, Rise, {TweenTo::y(yRest - nHeight)}, {.ease = Ease::CubicOut});
    tween(pin, Fall, {TweenTo::y(yRest)}, {.delay = Rise, .ease = Ease::BounceOut, .onComplete = onLanded});
}

void hopNowAndThen(GUIElement* pin, double nHeight)
{
    constexpr double ShortestRest = 2, LongestRest = 9;
    if (Settings::ANIMATIONS_ON())
        delayedCall(MathUtils::random(ShortestRest, LongestRest),
                    {pin, [=] {
                         hop(pin, nHeight, {pin, [=] { hopNowAndThen(pin, nHeight); }});
                     }});
}
