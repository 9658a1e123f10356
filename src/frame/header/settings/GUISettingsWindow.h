#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUIContextMenuContainer;
class GUISettingsInfoContainer;
class GUI_KQ_TabSheet;

// Where the player sets the game as he likes it, looks after his account, and takes his data with him. Each tab has a
// menu, and each of its entries a page.
class GUISettingsWindow : public GUI_KQ_Window {
public:
    enum : int { TAB_GAME, TAB_ACCOUNT, TAB_EXPORT };

    // Opens the header's one, which goes on when the game is built anew for a setting: with the place of a tab and its
    // entry.
    static constexpr Literal OPEN = u"openSettings";

    // In place of an entry that is switched off it opens the next one.
    void setActiveTab(int nTab, int nEntry = 0);
    int getActiveTab() const { return _nActiveTab; }
    // The entry of that tab.
    int getActiveContextMenu() const;

protected:
    void constructed() override;
    void build() override;

private:
    Ref<GUIContextMenuContainer> makeMenu(int nTab) const;
    void onTab();

    Ref<GUI_KQ_TabSheet> _tabs;
    Ref<GUISettingsInfoContainer> _info;
    // The menus by tab, each made when its tab is first shown.
    QList<Ref<GUIContextMenuContainer>> _menus;
    int _nActiveTab = TAB_GAME;
};
