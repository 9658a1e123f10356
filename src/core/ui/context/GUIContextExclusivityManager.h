#pragma once

#include "core/types/GUI_Enum_ContextContainerType.h"
#include "runtime/base/Object.h"

#include <array>
#include <vector>

class GUISimpleContextContainer;

// Keeps one bubble of each type open. A bubble that was opened from within another one belongs to it and leaves it
// open.
class GUIContextExclusivityManager : public Object {
public:
    static GUIContextExclusivityManager* getInstance();

    // Tells of a bubble that opens, and closes the others.
    void open(GUISimpleContextContainer* context);
    // Returns the bubble that the player looks at, or nullptr.
    GUISimpleContextContainer* current() const;
    // Closes all open bubbles of a type, as when the player leaves their screen.
    void closeExclusiveContext(bool bAnimate = true, int type = GUI_Enum_ContextContainerType::CONTEXT);

private:
    // The open bubbles of each type. Each of them belongs to the one before it.
    std::array<std::vector<Weak<GUISimpleContextContainer>>, GUI_Enum_ContextContainerType::TYPE_COUNT> _contexts;
};
