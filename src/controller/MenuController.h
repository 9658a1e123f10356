#pragma once

#include "core/remoteservice/PendingCall.h"
#include "runtime/base/Single.h"
#include "utils/UtilsViewScreen.h"

class GUIMenu;
class GUIOpponentMenu;
class GUIUserMenu;

// Has the menu at the bottom: the player's own, or that of a club that he visits.
class MenuController : public Object {
public:
    static MenuController* getInstance() { return single<MenuController>(); }

    // With the game layer.
    void init();
    void destroy();
    // For new texts or settings.
    void rebuildMenu();

    // Visits the club that oData names by nClubId and nClubDb. From there the player comes back to where he was, or else to his
    // home.
    void goToOpponent(const Value& oData, bool bRememberUserMenuState = true, const ScreenClass& classJumpScreen = {});
    // Opens one of the player's own screens, with a way back. Without a screen it is his club's profile.
    void goToUser(const ScreenClass& screen = {}, const Value& oScreenData = {});
    // Ends a visit. The caller takes the player elsewhere.
    void changeToUser(bool bReset);

    GUIMenu* menu() const;
    GUIUserMenu* menuUser() const { return _menuUser; }
    bool bUserMenu() const { return _bUserMenu; }

    // Where the player last was in the menu and below; -1 for nowhere.
    int nSelectedMainMenuPointIndex = -1;
    int nSelectedSubMenuPointIndex = -1;
    int nCurrentMainMenuPointIndex = -1;
    void resetMenuIndices();

private:
    // The club that is visited.
    struct OpponentScreenData {
        Value oData;
        ScreenClass classScreen;
        bool bRememberUserMenuState = false;
    };

    void buildUserMenu();
    void buildOpponentMenu();
    void onOpponentData(const Ref<DataVect>& records);
    void onOpponentMissing() {}
    void switchToOpponent();
    void onOpponentLeft();

    Ref<GUIUserMenu> _menuUser;
    Ref<GUIOpponentMenu> _menuOpponent;
    bool _bUserMenu = true;
    bool _bIsRemembered = false;
    OpponentScreenData _opponent;
    PendingCall _opponentCall;
};
