#include "core/ui/controls/behavior/EnableIf.h"

#include "core/ui/controls/behavior/GUIButtonBehavior.h"

void enableIf(GUIButtonBehavior* button, bool bCondition, const QString& sWhyNot)
{
    if (bCondition)
        button->enable();
    else
        button->disable(sWhyNot);
}
