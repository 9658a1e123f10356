#pragma once

#include "core/remoteservice/PendingRead.h"
#include "game/rules/Navigation.h"
#include "runtime/base/Single.h"

class GUIMenu;
class GUIOpponentMenu;
class GUIUserMenu;

// Holds the menu at the bottom: the player's own, or that of a club that he visits. Plays the Navigation, by which all
// parts of the game lead the player to another screen, to another club, or out of the game.
class MenuController : public Object, public Navigation {
public:
    // The value for bReset in changeToUser().
    static constexpr bool ResetMenu = true;

    static MenuController* getInstance() { return single<MenuController>(); }

    // Build the menu and take it away. Called when the game layer is built, and when it ends.
    void init();
    void destroy();
    // Builds the menu anew for other texts or settings.
    void rebuildMenu();

    // Visits the club that oData names by nClubId and nClubDb. With bRememberUserMenuState the player comes back to the
    // screen from which he went there. Otherwise, and after a visit that follows another one, he comes home.
    // Without classJumpScreen the club's profile opens.
    void goToOpponent(const Value& oData, bool bRememberUserMenuState = true,
                      const ScreenClass& classJumpScreen = {}) override;
    // Opens one of the player's own screens, with a way back unless it ends a visit. Without a screen it is his club's
    // profile.
    void goToUser(const ScreenClass& screen = {}, const Value& oScreenData = {}) override;
    // Shows the player's own menu, and forgets the club that he has visited. The caller takes him to one of his own
    // screens. With bReset the menu stands as on the home view.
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
    // A club to visit, and the screen that opens there.
    struct Visit {
        Value oData;
        ScreenClass classScreen;
        // Whether the player comes back to the screen from which he went there.
        bool bLeadsBack = false;
    };

    void openUserScreen(const ScreenClass& screen, const Value& oScreenData);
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
    // The visit whose menu is shown.
    Visit _visit;
    // The visit that begins when the player has left his screen and the club's rows are here.
    Visit _nextVisit;
    PendingRead _opponentCall;
};
