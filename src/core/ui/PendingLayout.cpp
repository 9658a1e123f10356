#include "core/ui/PendingLayout.h"

#include "runtime/display/Stage.h"

void PendingLayout::changed()
{
    // It is a member of the object that it lays out.
    if (!std::exchange(_isPending, true))
        Stage::getInstance()->callNextFrame({_layOut.object(), [this] { settle(); }});
}

void PendingLayout::settle() const
{
    if (std::exchange(_isPending, false))
        _layOut();
}
