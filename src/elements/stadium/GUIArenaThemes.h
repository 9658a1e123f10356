#pragma once

#include "look/panels/GUISimpleWindow.h"

class GUICoverFlow;

// The window with all landscapes that the stadium can stand in, each on a large card. It opens at the present one.
class GUIArenaThemes : public GUISimpleWindow {
public:
    using GUISimpleWindow::GUISimpleWindow;

protected:
    void init() override;
    void build() override;

private:
    void setData();

    Ref<GUICoverFlow> _coverFlow;
};
