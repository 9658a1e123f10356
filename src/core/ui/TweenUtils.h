#pragma once

#include "core/ui/Animate.h"

// Fades nodes in and out, at once while the player has animations off.
struct TweenUtils {
    static constexpr double TWEENTIME_ALPHA_DEFAULT = 0.5;

    static void hide(Object* node, double time = TWEENTIME_ALPHA_DEFAULT) { fade(node, time, 0); }
    static void show(Object* node, double time = TWEENTIME_ALPHA_DEFAULT) { fade(node, time, 1); }

private:
    static void fade(Object* node, double time, double nAlpha)
    {
        animateOrSet(node, time, {TweenTo::autoAlpha(nAlpha)}, {.ease = Ease::Linear});
    }
};
