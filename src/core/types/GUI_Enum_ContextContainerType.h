#pragma once

// The kinds of bubble. One bubble of each kind may be open. Those of the first kind end with their screen.
struct GUI_Enum_ContextContainerType {
    enum { CONTEXT, TOOLTIP, QUEST, NEWS, TYPE_COUNT };
};
