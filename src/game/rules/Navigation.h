#pragma once

#include "game/rules/ClubVisit.h"
#include "game/rules/UtilsViewScreen.h"
#include "runtime/base/Role.h"

class ComponentMessenger;

// Takes the player elsewhere, for elements that lie below the controllers.
class Navigation : public Role<Navigation> {
public:
    // Without a view to another screen of the current one. The screen is shown with the arguments, if there are any.
    virtual void changeTo(const ViewClass& /*view*/, const ScreenClass& /*screen*/ = {},
                          bool /*bCreateHistory*/ = false, bool /*bForceViewBuild*/ = false,
                          const ScreenArguments& /*arguments*/ = {})
    {}
    // To where he came from.
    virtual void goBack() {}
    virtual void goToHome() {}
    // To one of his own screens, with a way back unless it ends a visit. Without a screen it leads home.
    virtual void goToUser(const ScreenClass& /*screen*/ = {}, const Value& /*oScreenData*/ = {}) {}
    // To a club: a ClubVisit, perhaps with what the screen there wants to know.
    virtual void goToOpponent(const Value& /*oData*/, bool /*bRememberUserMenuState*/ = true,
                              const ScreenClass& /*classJumpScreen*/ = {})
    {}
    // Out of the game, as soon as he may leave the current screen. The saved login is forgotten.
    virtual void logout() {}
    // Out of the game for good.
    virtual void deleteAccount() {}
    // Into the game anew, with the club that the server now has for him.
    virtual void enterAgain() {}
    // Builds the game anew in the language that his account now has.
    virtual void reloadLangFile() {}
    // The bus on which header, menu and card deck talk to each other; none outside the game.
    virtual ComponentMessenger* hudMessenger() const { return nullptr; }
};
