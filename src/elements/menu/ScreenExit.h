#pragma once

#include "runtime/base/Callback.h"

// Leads the player away from the current screen. One that has something to finish first, such as a line-up to save,
// does so before then() is called; asked a second time meanwhile, it is left at once.
void leaveScreen(const Callback<>& then);
// Called when the player stays after all.
void stayOnScreen(const Callback<>& then);
