#pragma once

#include "container/GUI_KQ_Window.h"

// A club without a league chooses one. It closes when that is done.
class GUIWindowLeagueSelection : public GUI_KQ_Window {
protected:
    void constructed() override
    {
        GUI_KQ_Window::constructed();
        styleGUIWindow()->bDrawCloseButton = false;
        setSize(440, 250);
        setLocaTitle(u"label_league_caps"_s);
    }
};
