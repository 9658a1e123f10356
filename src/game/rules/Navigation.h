#pragma once

#include "game/rules/ClubVisit.h"
#include "game/rules/UtilsViewScreen.h"
#include "runtime/base/Role.h"

class ComponentMessenger;

// Takes the player elsewhere, for elements that lie below the controllers.
class Navigation : public Role<Navigation> {
public:
    // Leads to a screen of a view; without a view, to another screen of the current one. The screen is shown with the
    // arguments, if there are any. With bCreateHistory, goBack() leads back to where the player is now. With
    // bForceViewBuild the view is built anew, even if he is there already.
    virtual void changeTo(const ViewClass& /*view*/, const ScreenClass& /*screen*/ = {},
                          bool /*bCreateHistory*/ = false, bool /*bForceViewBuild*/ = false,
                          const ScreenArguments& /*arguments*/ = {})
    {}
    // Leads to another screen of the current view.
    void changeScreen(const ScreenClass& screen, const ScreenArguments& arguments)
    {
        // Adds no way back, and does not build the view anew.
        changeTo({}, screen, false, false, arguments);
    }
    // Leads to where the player came from.
    virtual void goBack() {}
    virtual void goToHome() {}
    // Leads to one of the player's own screens, with a way back unless it ends a visit. Without a screen it leads home.
    virtual void goToUser(const ScreenClass& /*screen*/ = {}, const Value& /*oScreenData*/ = {}) {}
    // Leads to another club. The data are a ClubVisit, and what the screen there shall show, if it is a certain one.
    // With bRememberUserMenuState the player comes back to where he is now, and otherwise home.
    virtual void goToOpponent(const Value& /*oData*/, bool /*bRememberUserMenuState*/ = true,
                              const ScreenClass& /*classJumpScreen*/ = {})
    {}
    // Leads out of the game, as soon as the player may leave the current screen. The saved login is forgotten.
    virtual void logout() {}
    // Leads out of the game for good.
    virtual void deleteAccount() {}
    // Logs in anew, with the club that the server now has for the player.
    virtual void enterAgain() {}
    // Builds the game anew in the language that the account now has.
    virtual void reloadLangFile() {}
    // Returns the bus on which header, menu and card deck talk to each other; nullptr outside the game.
    virtual ComponentMessenger* hudMessenger() const { return nullptr; }
};
