#pragma once

#include "runtime/base/Event.h"

// The player comes into the game, or leaves it. The game controller sends this.
class LoginEvent : public Event {
public:
    // The player is logged in, the HUD is built, and the first view is opened.
    static constexpr Literal LOGGED_IN = u"loggedIn";
    // The start view is back.
    static constexpr Literal LOGGED_OUT = u"loggedOut";
    // The loading screen after the login is through, and the phone's services have started.
    static constexpr Literal HOME_SCREEN_ENTERED = u"homeScreenEntered";

    using Event::Event;
};
