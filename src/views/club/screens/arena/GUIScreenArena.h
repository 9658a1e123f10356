#pragma once

#include "container/GUI_KQ_Screen.h"

class GUIInfoContainer;
class GUIStadiumEnvironmentMask;
class GUITileMap;

// The player's stadium.
class GUIScreenArena : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    void show() override;

protected:
    void build() override;

private:
    void onMap();

    Ref<GUIInfoContainer> _containerBG;
    Ref<GUITileMap> _tileMap;
    Ref<GUIStadiumEnvironmentMask> _maskBG;
};
