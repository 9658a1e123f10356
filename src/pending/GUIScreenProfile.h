/*
 * A screen that takes its constructors from the base and overrides build().
 */
#pragma once

#include "container/GUI_KQ_Screen.h"

// The player's club.
class GUIScreenProfile : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
};
