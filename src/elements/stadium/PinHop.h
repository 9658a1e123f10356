#pragma once

#include "runtime/base/Callback.h"

class GUIElement;

// Lets a pin on the stadium's map hop once. Calls onLanded() when it stands still again.
void hop(GUIElement* pin, double nHeight, const Callback<>& onLanded);
// Lets it hop now and then, as long as it is there and the player has animations on.
void hopNowAndThen(GUIElement* pin, double nHeight);
