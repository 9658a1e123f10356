#pragma once

class GUIElement;

// Lets a pin on the stadium's map hop now and then, as long as the pin is there and the player has animations on.
void hopNowAndThen(GUIElement* pin, double nHeight);
