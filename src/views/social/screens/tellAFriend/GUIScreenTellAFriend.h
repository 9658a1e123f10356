#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUITabSheet;

// The screen on which the player invites friends to the game, and sees what that has brought him.
class GUIScreenTellAFriend : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void arrive(const Value& args) override;
    void build() override;

private:
    void onTab();

    Ref<GUITabSheet> _tabs;
    // The pages, each made when it is first seen.
    std::array<Ref<GUIElement>, 2> _pages;
    // The window about what he can win by inviting friends.
    Ref<GUIElement> _notice;
};
