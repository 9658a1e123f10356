#pragma once

// The kinds of bubble. At most one bubble of each kind is open. Those of the kind CONTEXT end with their screen.
struct GUI_Enum_ContextContainerType {
    enum { CONTEXT, TOOLTIP, QUEST, NEWS, TYPE_COUNT };
};
