#pragma once

class GUIElement;

// Shows the button if the condition holds, and hides it if not. Where it takes the place of another one, the second of
// two quick taps on that one does not reach it.
void showIf(GUIElement* button, bool bCondition);
