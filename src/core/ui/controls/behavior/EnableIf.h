#pragma once

class GUIButtonBehavior;

// For a button that follows a condition. Where it is disabled, a tap on it explains why.
void enableIf(GUIButtonBehavior* button, bool bCondition, const QString& sWhyNot = {});
