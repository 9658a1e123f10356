/*
 * Pairs a view that adds nothing to its base with a screen that is one empty panel.
 */
#pragma once

#include "container/GUI_KQ_Container.h"
#include "container/GUI_KQ_Screen.h"
#include "container/GUI_KQ_View.h"

class GUIViewOpponent : public GUI_KQ_View {
public:
    using GUI_KQ_View::GUI_KQ_View;
};

// The club that the player visits.
class GUIScreenOpponentProfile : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    // The panel is as large as the screen and gets no title.
    void build() override { make<GUI_KQ_Container>(getContainer())->setSize(_width, _height); }
};
