#include "core/ui/PendingLayout.h"

#include "runtime/display/Stage.h"

void PendingLayout::changed()
{
    // Captures "this" without a Ref: the layout is a member of the object that it lays out, and ends with it.
    if (!std::exchange(_isPending, true))
        Stage::getInstance()->callNextFrame({_layOut.object(), [this] { settle(); }});
}

void PendingLayout::settle() const
{
    if (std::exchange(_isPending, false))
        _layOut();
}
