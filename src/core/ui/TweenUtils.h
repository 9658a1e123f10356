#pragma once

#include "core/ui/Animate.h"

// Fades nodes in and out, at once while the player has animations off.
struct TweenUtils {
    static constexpr double TWEENTIME_ALPHA_DEFAULT = 0.5;

    static void hide(Object* child, double time = TWEENTIME_ALPHA_DEFAULT) { fade(child, time, 0); }
    static void show(Object* child, double time = TWEENTIME_ALPHA_DEFAULT) { fade(child, time, 1); }

private:
    static void fade(Object* child, double time, double nAlpha)
    {
        animateOrSet(child, time, {TweenTo::autoAlpha(nAlpha)}, {.ease = Ease::Linear});
    }
};
