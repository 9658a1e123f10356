#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUIContextMenuContainer;
class GUISettingsInfoContainer;
class GUI_KQ_TabSheet;

// The window in which the player sets the game as he likes it, looks after his account, and takes his data with him.
// Each tab has a menu, and each of its entries a page.
class GUISettingsWindow : public GUI_KQ_Window {
public:
    enum : int { TAB_GAME, TAB_ACCOUNT, TAB_EXPORT };

    // The message that makes the header open this window. Its data: the index of a tab, and that of an entry there.
    static constexpr Literal OPEN = u"openSettings";

    // Opens a tab and one of its entries. In place of an entry that is switched off it opens the next one.
    void setActiveTab(int nTab, int nEntry = 0);
    int getActiveTab() const { return _nActiveTab; }
    // Returns the entry that is open on the active tab.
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
