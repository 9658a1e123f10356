/*
 * Holds a view that adds nothing to its base, and a screen that builds its own content.
 */
#pragma once

#include "container/GUI_KQ_Screen.h"
#include "container/GUI_KQ_View.h"

class GUIViewHome : public GUI_KQ_View {
public:
    using GUI_KQ_View::GUI_KQ_View;
};

// The player's club.
class GUIScreenProfile : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
};
