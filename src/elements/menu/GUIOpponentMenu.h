#pragma once

#include "elements/menu/GUIMenu.h"

// The menu of a club that the player visits, with its logo.
class GUIOpponentMenu : public GUIMenu {
public:
    // Takes the data that name the club. Each screen of the menu gets them too.
    GUIOpponentMenu(Sprite* spParent, const Value& oData) : GUIMenu(spParent), _oData(oData) {}

    // Lets the home button lead back to the screen from which the player has come, and no longer home.
    // ElementEvent::HIDE_EVENT tells that he has gone back.
    void rememberUserMenuState();

    void openByHotlink(const ScreenClass& screen, const Value& oScreenData = {}) override;
    void jumpToMenuPoint(const ViewClass& view, const ScreenClass& screen, const Value& oScreenData,
                         bool bCreateHistory = false, bool bForceViewBuild = false) override;
    void updateMenuHighlighting() override;

protected:
    void init() override;
    void build() override;
    void createMenu() override;
    void onBack() override;

private:
    void highlight(const ClassId& screen);
    bool canBeWrittenTo() const;

    const Value _oData;
    Ref<GUIMenuBar> _menuBar;
};
