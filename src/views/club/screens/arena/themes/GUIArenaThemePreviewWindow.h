#pragma once

#include "look/panels/GUISimpleWindow.h"

class Data_arena_theme;
class GUITileMap;

// Shows the player's stadium in a theme, the landscape around it, before he chooses that.
class GUIArenaThemePreviewWindow : public GUISimpleWindow {
public:
    using GUISimpleWindow::GUISimpleWindow;

    void setData(const Data_arena_theme& theme);

protected:
    void init() override;
    void build() override;

private:
    void onMapLoaded();

    Ref<GUITileMap> _tileMap;
};
