#pragma once

#include "look/panels/GUI_KQ_Screen.h"

// Lists the footballers whom the visited club has bought and sold.
class GUIScreenOpponentTransfers : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
};
