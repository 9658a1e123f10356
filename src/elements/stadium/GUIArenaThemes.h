#pragma once

#include "look/panels/GUISimpleWindow.h"

class GUICoverFlow;

// All landscapes that the stadium can stand in, each on a large card. It opens on the club's own.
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
