#pragma once

#include "runtime/base/Literal.h"

// Messages on the HUD's bus, except for POST_HANDLING_DONE. Comments end with the message's data, if it has any.
struct MenuMessage {
    // The open sub-menu makes way for the main menu. Data: {home: false} from a sender who then leads to the home view,
    // else undefined; no listener reads it
    static constexpr Literal GO_BACK = u"goBack";
    // The menu shall show its home button. Data: {home: true}
    static constexpr Literal SHOW_HOME = u"showHome";
    // Sent on the current screen's bus. The player has answered what the screen had to ask, and may leave it.
    static constexpr Literal POST_HANDLING_DONE = u"postHandlingDone";
    // The player has tapped in the sub-menu. Data: the class of the sub-menu's view
    static constexpr Literal SUB_MENU_CHANGED_ON_CLICK = u"subMenuChangedOnClick";
};
