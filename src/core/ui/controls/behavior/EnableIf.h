#pragma once

class GUIButtonBehavior;

// Enables the button if the condition holds, and disables it if not. Then a tap on it shows sWhyNot. When news or an
// answer enable the button, a tap that comes before the player can see this is ignored.
void enableIf(GUIButtonBehavior* button, bool bCondition, const QString& sWhyNot = {});
