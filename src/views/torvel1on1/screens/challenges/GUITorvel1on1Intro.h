#pragma once

#include "look/panels/GUISimpleWindow.h"

class GUITorvel1on1GameType;

// What can be played, and how each of it stands.
class GUITorvel1on1Intro : public GUISimpleWindow {
public:
    using GUISimpleWindow::GUISimpleWindow;

    // The width of each of the games, and where it stands in the window.
    static constexpr double GAME_WIDTH = 368, GAME_X = 50, GAME_Y = 40;

protected:
    void init() override;
    void build() override;
};
