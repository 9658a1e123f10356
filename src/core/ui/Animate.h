#pragma once

#include "runtime/time/Tween.h"

// Tweens properties of an object. While the player has animations off, they get their end values at once. The option
// onComplete is called in both cases.
void animateOrSet(Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options = {});
