#pragma once

class GUIButtonBehavior;

// Enables the button if the condition holds. A tap on the disabled button explains why.
void enableIf(GUIButtonBehavior* button, bool bCondition, const QString& sWhyNot = {});
