#pragma once

#include "look/panels/GUI_KQ_Window.h"

// Warns a player who would lose his club: without a password nobody can log in again.
class GUILogoutWindow : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    void onSetPassword();
    void onLogout();
};
