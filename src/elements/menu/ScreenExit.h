#pragma once

#include "runtime/base/Callback.h"

// Calls then(), which leads the player away from the current screen. If the screen has something to finish first, such
// as a line-up to save, that comes before. A second call of this function meanwhile leaves the screen at once.
void leaveScreen(const Callback<>& then);
// Takes back leaveScreen(): then() will not be called any more.
void forgetLeaving(const Callback<>& then);
