#pragma once

#include "runtime/base/Callback.h"

// Loads the texts of the player's language; answers false, and does nothing, when they are there. Where they can't be
// had, it goes on with the present ones.
bool loadGameLanguage(const Callback<>& loaded);
