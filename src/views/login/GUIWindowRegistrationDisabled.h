#pragma once

#include "look/panels/GUI_KQ_Window.h"

// Tells that nobody can start a club at the moment.
class GUIWindowRegistrationDisabled : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

protected:
    void constructed() override;
    void build() override;
};
