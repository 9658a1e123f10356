#pragma once

class GUIElement;

// Shows the button if the condition holds, and hides it if not. When it appears where another button was, it ignores
// the second of two quick taps on that one.
void showIf(GUIElement* button, bool bCondition);
