/*
 * Runs a tween as given, or with no duration while animations are off.
 */
#include "core/ui/Animate.h"

#include "core/storage/Settings.h"

void animateOrSet(Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options)
{
    if (Settings::ANIMATIONS_ON())
        return tween(target, seconds, values, options);
    TweenOptions atOnce = options;
    // A delay would hold the end values back.
    atOnce.delay = 0;
    tween(target, 0, values, atOnce);
}
