#pragma once

#include "runtime/base/Callback.h"

// Calls then(), which leads the player away from the current screen. A screen that has something to finish first, such
// as a line-up to save, does so before. If the function is called a second time meanwhile, the screen is left at once.
void leaveScreen(const Callback<>& then);
// Drops the call to then(), because the player stays after all.
void stayOnScreen(const Callback<>& then);
