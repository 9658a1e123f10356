#include "elements/stadium/PinHop.h"

#include "core/storage/Settings.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/MathUtils.h"
#include "runtime/time/Tween.h"

static void hop(GUIElement* pin, double nHeight)
{
    constexpr double Rise = 0.5, Fall = 0.5;
    const double yRest = pin->y();
    tween(pin, Rise, {TweenTo::y(yRest - nHeight)}, {.ease = Ease::CubicOut});
    tween(pin, Fall, {TweenTo::y(yRest)},
          {.delay = Rise, .ease = Ease::BounceOut, .onComplete = {pin, [=] { hopNowAndThen(pin, nHeight); }}});
}

void hopNowAndThen(GUIElement* pin, double nHeight)
{
    constexpr double ShortestRest = 2, LongestRest = 9;
    if (Settings::ANIMATIONS_ON())
        delayedCall(MathUtils::random(ShortestRest, LongestRest), {pin, [=] { hop(pin, nHeight); }});
}
