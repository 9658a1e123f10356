#pragma once

#include "core/ui/window/GUIWindow.h"

// The base of the game's windows. What they show ends above the OK button.
class GUI_KQ_Window : public GUIWindow {
public:
    using GUIWindow::GUIWindow;

    double getContainerHeight() const override;

protected:
    double nOkButtonMargin() const override { return 16; }
};
