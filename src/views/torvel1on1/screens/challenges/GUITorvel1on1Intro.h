#pragma once

#include "look/panels/GUISimpleWindow.h"

class GUITorvel1on1GameType;

// The introduction to the one-on-ones: a panel for single matches, and one for cups.
class GUITorvel1on1Intro : public GUISimpleWindow {
public:
    using GUISimpleWindow::GUISimpleWindow;

    // The width of a game's panel, and its distance from the window's edges. Special cups have the same layout.
    static constexpr double GAME_WIDTH = 368, GAME_X = 50, GAME_Y = 40;

protected:
    void init() override;
    void build() override;
};
