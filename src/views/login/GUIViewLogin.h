#pragma once

#include "container/GUI_KQ_View.h"

// Where players are who are not in the game.
class GUIViewLogin : public GUI_KQ_View {
public:
    using GUI_KQ_View::GUI_KQ_View;
};
