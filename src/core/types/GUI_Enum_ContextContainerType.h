#pragma once

// The kinds of bubble. One of each may be open. The first ends with its screen.
struct GUI_Enum_ContextContainerType {
    enum { CONTEXT, TOOLTIP, QUEST, NEWS, TYPE_COUNT };
};
