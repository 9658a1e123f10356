#pragma once

#include "elements/menu/GUIMenu.h"

class ComponentMessageEvent;
class ElementEvent;
class GUISubMenu;

// The menu of the player's own club. The main menu has a point for each view, which opens a sub-menu with its screens.
class GUIUserMenu : public GUIMenu {
public:
    // The number of views that the main menu has room for. If there are more, all points get narrower.
    static constexpr int FIXED_MENUPOINTS = 7;

    using GUIMenu::GUIMenu;

    void openByHotlink(const ScreenClass& screen, const Value& oScreenData = {}) override;
    void jumpToMenuPoint(const ViewClass& view, const ScreenClass& screen, const Value& oScreenData,
                         bool bCreateHistory = false, bool bForceViewBuild = false) override;
    void updateMenuHighlighting() override;
    bool bLeadsBack() const override;
    // Shows the main menu without the home button, as at home.
    void resetMenu();

    void openSubmenuByIndex(int nIndex);
    const QList<Ref<GUISubMenu>>& vectSubmenus() const { return _vectSubmenus; }
    const Ref<GUISubMenu>& subMenuCurrent() const { return _subMenuCurrent; }

protected:
    void build() override;
    void createMenu() override;
    void onBack() override;

private:
    // Whether the player is on that screen already, and it shows what these data name.
    bool isShown(const ScreenClass& screen, const Value& oScreenData) const;
    // Opens the sub-menu of the view, and marks the screen there. A view without a sub-menu brings the main menu.
    void highlight(const ClassId& view, const ClassId& screen);
    // Marks the screen in the open sub-menu.
    void mark(const ClassId& screen);
    void onScreenEntered();
    void updateHomeButton();

    void onMainPoint();
    // Called when a sub-menu has slid in or out.
    void onSlideEnd(const ElementEvent& event);
    void onSubMenuOpened();
    void onSubMenuClosed(const GUISubMenu* subMenu);
    void showMainMenu();
    // Called when the player leaves the sub-menu for the main menu. onBack() is for the home button.
    void onGoBack(const ComponentMessageEvent& message);
    void onSubMenuClick();
    void onShowHome(const ComponentMessageEvent& message);

    Ref<GUIMenuBar> _menuBar;
    QList<Ref<GUISubMenu>> _vectSubmenus;
    // The sub-menu that is open, or on its way in or out.
    Ref<GUISubMenu> _subMenuCurrent;
    // Whether that sub-menu is on its way out.
    bool _bClosing = false;
    // Whether the house flashes with the next point that is marked: the first one of a sub-menu that has opened.
    bool _bRemindsOfHome = false;
    // The data with which the last jump opened its screen.
    Value _oDataCurrentScreen;
};
