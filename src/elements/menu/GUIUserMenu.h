#pragma once

#include "elements/menu/GUIMenu.h"

class ComponentMessageEvent;
class ElementEvent;
class GUISubMenu;

// The menu of the player's own club: a point for each view, and under each a sub-menu of its screens.
class GUIUserMenu : public GUIMenu {
public:
    static constexpr int FIXED_MENUPOINTS = 7;

    using GUIMenu::GUIMenu;

    void openByHotlink(const ScreenClass& screen, const Value& oScreenData = {}) override;
    void jumpToMenuPoint(const ViewClass& view, const ScreenClass& screen, const Value& oScreenData,
                         bool bCreateHistory = false, bool bForceViewBuild = false) override;
    void updateMenuHighlighting() override;
    bool bLeadsBack() const override;
    // Shows the menu as it stands on the home view.
    void resetMenu();

    void openSubmenuByIndex(int nIndex);
    const QList<Ref<GUISubMenu>>& vectSubmenus() const { return _vectSubmenus; }
    const Ref<GUISubMenu>& subMenuCurrent() const { return _subMenuCurrent; }

protected:
    void createMenu() override;
    void onBack() override;

private:
    void highlight(const ClassId& view, const ClassId& screen);
    void mark(const ClassId& screen);
    void onScreenEntered();
    void updateHomeButton();

    void onMainPoint();
    void onSlideEnd(const ElementEvent& event);
    void showMainMenu();
    void onGoBack(const ComponentMessageEvent& message);
    void onSubMenuClick();
    void onShowHome(const ComponentMessageEvent& message);

    Ref<GUIMenuBar> _menuBar;
    QList<Ref<GUISubMenu>> _vectSubmenus;
    // The sub-menu that is open, or on its way in or out.
    Ref<GUISubMenu> _subMenuCurrent;
    bool _bClosing = false;
    // The data with which the last jump opened its screen.
    Value _oDataCurrentScreen;
};
