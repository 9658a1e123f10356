#pragma once

class GUIElement;

// Shows the button if the condition holds, and hides it if not. When news let it appear where another button was, it
// ignores a tap that was meant for that one.
void showIf(GUIElement* button, bool bCondition);
