#pragma once

#include "runtime/base/Callback.h"

// Loads the texts of the player's language. Returns false, and does nothing, when they are there already. If they can't
// be had, the present ones stay, and `loaded` is called all the same.
bool loadGameLanguage(const Callback<>& loaded);
