#include "core/ui/controls/behavior/ShowIf.h"

#include "core/ui/elements/GUIElement.h"
#include "runtime/input/Pointer.h"

void showIf(GUIElement* button, bool bCondition)
{
    if (button->bIsVisible() == bCondition)
        return;
    button->bIsVisible(bCondition);
    if (bCondition)
        // The second of two quick taps on the button that was here is not meant for this one.
        Pointer::getInstance()->cameUp(button);
}
