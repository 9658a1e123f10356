#include "core/ui/controls/behavior/EnableIf.h"

#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "runtime/input/Pointer.h"

void enableIf(GUIButtonBehavior* button, bool bCondition, const QString& sWhyNot)
{
    if (!bCondition)
        return button->disable(sWhyNot);
    const bool bWasEnabled = button->bEnabled();
    button->enable();
    // When what it has ordered is done, the second of two quick taps is not meant for what it does now.
    if (!bWasEnabled)
        Pointer::getInstance()->cameUp(button);
}
