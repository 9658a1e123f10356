#pragma once

#include "look/panels/GUI_KQ_Screen.h"

// A screen that is still to be built: an empty panel with the title that the menu gives it.
class PendingScreen : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
};
