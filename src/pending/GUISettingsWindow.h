/*
 * A modal window of fixed size that remembers which tab and context menu are active.
 */
#pragma once

#include "container/GUI_KQ_Window.h"

// Where the player sets the game as he likes it.
class GUISettingsWindow : public GUI_KQ_Window {
public:
    int getActiveTab() const { return _nTab; }
    int getActiveContextMenu() const { return _nContextMenu; }
    // Both numbers change together, and are only stored: nothing is redrawn here.
    void setActiveTab(int nTab, int nContextMenu)
    {
        _nTab = nTab;
        _nContextMenu = nContextMenu;
    }

protected:
    void constructed() override
    {
        // The base goes first, so that the settings below have the last word.
        GUI_KQ_Window::constructed();
        styleGUIWindow()->bIsModal = true;
        styleGUIWindow()->bDrawOkButton = false;
        setSize(700, 500);
        setLocaTitle(u"label_settings_caps"_s);
    }

private:
    int _nTab = 0;
    int _nContextMenu = 0;
};
