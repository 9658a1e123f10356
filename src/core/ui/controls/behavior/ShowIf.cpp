/*
 * Changes the visibility only when it differs from the condition, so the pointer is told only when
 * a hidden button appears.
 */
#include "core/ui/controls/behavior/ShowIf.h"

#include "core/ui/elements/GUIElement.h"
#include "runtime/input/Pointer.h"

void showIf(GUIElement* button, bool bCondition)
{
    if (button->bIsVisible() == bCondition)
        return;
    button->bIsVisible(bCondition);
    if (bCondition)
        Pointer::getInstance()->cameUp(button);
}
