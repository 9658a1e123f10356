#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUIWindow;

// The screen for players who are logged in but have no club yet, or whose account is not complete. They say who they
// are and choose a league, each in a window over the screen, and then the game opens. Whoever opens the screen hands it
// the digest of the password, if the player has just typed one.
class GUIScreenRegistration : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
    void onDestroy() override;

private:
    // Keeps a window that has opened, and goes on with onClosed when the player is done with it.
    void open(const Ref<GUIWindow>& window, void (GUIScreenRegistration::*onClosed)());
    void chooseLeague();
    // Logs in once more, now with a club, and opens the game.
    void login();

    Ref<GUIWindow> _window;
};
