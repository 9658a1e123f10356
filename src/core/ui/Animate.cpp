#include "core/ui/Animate.h"

#include "core/storage/Settings.h"

void animateOrSet(Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options)
{
    tween(target, Settings::ANIMATIONS_ON() ? seconds : 0, values, options);
}
