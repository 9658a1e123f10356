#pragma once

// The kinds of bubble. One of each may be open.
struct GUI_Enum_ContextContainerType {
    enum { CONTEXT, TOOLTIP, QUEST, TYPE_COUNT };
};
