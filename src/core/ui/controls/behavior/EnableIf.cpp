#include "core/ui/controls/behavior/EnableIf.h"

#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "runtime/input/Pointer.h"

void enableIf(GUIButtonBehavior* button, bool bCondition, const QString& sWhyNot)
{
    if (!bCondition)
        return button->disable(sWhyNot);
    const bool bWasEnabled = button->bEnabled();
    button->enable();
    if (!bWasEnabled)
        Pointer::getInstance()->cameUp(button);
}
