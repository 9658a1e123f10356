#pragma once

#include "runtime/base/Event.h"

// The game controller tells how far the player is in.
class LoginEvent : public Event {
public:
    // The player is logged in, with the game layer built and the first view chosen.
    static constexpr Literal LOGGED_IN = u"loggedIn";
    // The start view is back.
    static constexpr Literal LOGGED_OUT = u"loggedOut";
    // Everything of the home view is there, and the phone's services have started.
    static constexpr Literal HOME_SCREEN_ENTERED = u"homeScreenEntered";

    using Event::Event;
};
