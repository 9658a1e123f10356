#include "core/ui/elements/OnView.h"

#include "runtime/display/Stage.h"

bool isOnView(const Node* node)
{
    while (node->visible() && node->parent())
        node = node->parent();
    return node->visible() && node->stage();
}
