#pragma once

#include "runtime/base/Literal.h"

// Messages on the HUD's bus, except for POST_HANDLING_DONE. Each comment ends with the message's data.
struct MenuMessage {
    // The open sub-menu makes way for the main menu. Data: {home: false} if the sender then goes home, else undefined
    static constexpr Literal GO_BACK = u"goBack";
    // The home button is wanted. Data: {home: true}
    static constexpr Literal SHOW_HOME = u"showHome";
    // Sent on the current screen's bus: the screen has asked the player what it had to, and may be left.
    static constexpr Literal POST_HANDLING_DONE = u"postHandlingDone";
    // The player has chosen a screen in the sub-menu. Data: the sub-menu's view class
    static constexpr Literal SUB_MENU_CHANGED_ON_CLICK = u"subMenuChangedOnClick";
};
