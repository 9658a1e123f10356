#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUIFriendListTab;
class GUI_KQ_TabSheet;

// The player's friends, who wants to be one, and whom he has asked.
class GUIScreenFriendList : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;

private:
    void onTab();

    Ref<GUI_KQ_TabSheet> _tabs;
    // The pages, each made when it is first seen.
    std::array<Ref<GUIFriendListTab>, 3> _pages;
};
