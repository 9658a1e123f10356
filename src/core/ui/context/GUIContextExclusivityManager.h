#pragma once

#include "core/types/GUI_Enum_ContextContainerType.h"
#include "runtime/base/Object.h"

#include <array>
#include <vector>

class GUISimpleContextContainer;

// Sees to it that only one bubble of each type is open. A bubble that was opened from within another one belongs to it:
// both stay open.
class GUIContextExclusivityManager : public Object {
public:
    static GUIContextExclusivityManager* getInstance();

    // Closes the other bubbles of the same type. Called by a bubble as it opens.
    void open(GUISimpleContextContainer* context);
    // Returns the bubble of the type CONTEXT that was opened last; nullptr if none is open.
    GUISimpleContextContainer* current() const;
    // Closes all open bubbles of a type.
    void closeExclusiveContext(bool bAnimate = true, int type = GUI_Enum_ContextContainerType::CONTEXT);

private:
    // The bubbles of each type that were opened. Each of them belongs to the one before it.
    std::array<std::vector<Weak<GUISimpleContextContainer>>, GUI_Enum_ContextContainerType::TYPE_COUNT> _contexts;
};
