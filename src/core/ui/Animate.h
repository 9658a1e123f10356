#pragma once

#include "runtime/time/Tween.h"

// Moves properties of an object by a tween, or sets the end values at once while the player has animations off.
// onComplete is called in any case.
void animateOrSet(Object* target, double seconds, const std::vector<TweenTo>& values, const TweenOptions& options = {});
