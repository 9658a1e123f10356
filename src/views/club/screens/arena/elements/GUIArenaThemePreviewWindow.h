#pragma once

#include "look/panels/GUISimpleWindow.h"

class Data_arena_theme;
class GUITileMap;

// The player's stadium in a landscape that it does not have yet.
class GUIArenaThemePreviewWindow : public GUISimpleWindow {
public:
    using GUISimpleWindow::GUISimpleWindow;

    void setData(const Data_arena_theme& theme);

protected:
    void init() override;
    void build() override;

private:
    void onMap();

    Ref<GUITileMap> _tileMap;
};
