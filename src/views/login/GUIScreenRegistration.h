#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUIWindow;

// The screen for players who are logged in but have no club yet, or whose account is not complete: they say who they
// are, choose a league, and then the game opens. Its argument is the digest of the password, where the player has typed
// one.
class GUIScreenRegistration : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
    void onDestroy() override;

private:
    void open(const Ref<GUIWindow>& window, void (GUIScreenRegistration::*onClosed)());
    void chooseLeague();
    void login();

    Ref<GUIWindow> _window;
};
