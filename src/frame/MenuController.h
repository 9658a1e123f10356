#pragma once

#include "core/remoteservice/PendingRead.h"
#include "game/rules/Navigation.h"
#include "runtime/base/Single.h"

class GUIMenu;
class GUIOpponentMenu;
class GUIUserMenu;

// Holds the menu at the bottom: the player's own, or that of a club that he visits.
class MenuController : public Object, public Navigation {
public:
    static MenuController* getInstance() { return single<MenuController>(); }

    // Build the menu and take it away. Called when the game layer is built, and when it ends.
    void init();
    void destroy();
    // Builds the menu anew for other texts or settings.
    void rebuildMenu();

    // Visits the club that oData names by nClubId and nClubDb. From there the player comes back to where he was, or
    // else to his home.
    void goToOpponent(const Value& oData, bool bRememberUserMenuState = true,
                      const ScreenClass& classJumpScreen = {}) override;
    // Opens one of the player's own screens, with a way back unless it ends a visit. Without a screen it is his club's
    // profile.
    void goToUser(const ScreenClass& screen = {}, const Value& oScreenData = {}) override;
    // Ends a visit; the caller takes the player elsewhere. With bReset the menu stands as on the home view.
    void changeToUser(bool bReset);

    GUIMenu* menu() const;
    GUIUserMenu* menuUser() const { return _menuUser; }
    bool bUserMenu() const { return _bUserMenu; }

    void changeTo(const ViewClass& view, const ScreenClass& screen = {}, bool bCreateHistory = false,
                  bool bForceViewBuild = false, const ScreenArguments& arguments = {}) override;
    void goBack() override;
    void goToHome() override;
    void logout() override;
    void deleteAccount() override;
    void enterAgain() override;
    void reloadLangFile() override;
    ComponentMessenger* hudMessenger() const override;

private:
    // A club to visit.
    struct OpponentScreenData {
        Value oData;
        ScreenClass classScreen;
        bool bRememberUserMenuState = false;
    };

    // One of the player's own screens.
    struct UserScreen {
        ScreenClass screen;
        Value oData;
    };

    void openUserScreen();
    void loadOpponent();
    void buildUserMenu();
    void buildOpponentMenu();
    void onOpponentData(const Ref<DataVect>& records);
    void switchToOpponent();
    void nameVisitedClub();
    void onOpponentLeft();

    Ref<GUIUserMenu> _menuUser;
    Ref<GUIOpponentMenu> _menuOpponent;
    bool _bUserMenu = true;
    // Whether the present visit leads back to the screen from which it began.
    bool _bIsRemembered = false;
    // The club whose menu is shown, and the one that is still awaited.
    OpponentScreenData _opponent;
    OpponentScreenData _nextOpponent;
    // The screen to open next, while the player is asked whether he leaves the present one.
    UserScreen _nextScreen;
    PendingRead _opponentCall;
};
