#pragma once

#include "look/panels/GUISimpleWindow.h"

class GUICoverFlow;

// The window with all landscapes that the stadium can stand in. Each has a large card, on which the player buys or
// chooses it. The window opens at the present one.
class GUIArenaThemes : public GUISimpleWindow {
public:
    using GUISimpleWindow::GUISimpleWindow;

protected:
    void init() override;
    void build() override;

private:
    void addThemes();

    Ref<GUICoverFlow> _coverFlow;
};
