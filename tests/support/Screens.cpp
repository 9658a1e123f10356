#include "support/Screens.h"

#include "frame/GameController.h"
#include "frame/MenuController.h"
#include "frame/ViewScreenController.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

#include <functional>

namespace {

// The id of a club in the host's row files.
constexpr int SomeOtherClub = 7003;

// Goes to another screen, and leaves the open one without saving: it only asks the first time whether to save.
void insist(const std::function<void()>& go)
{
    go();
    if (const GUIScreen* left = currentScreen(); left && left->postHandlingInProgress())
        go();
}

// Takes the game away, since the screens of the login come before it. The registration is for players who are logged in
// and have yet to complete their account.
void leaveGameFor(const ScreenClass& loginScreen)
{
    GameController* game = GameController::getInstance();
    if (loginScreen == UtilsViewScreen::getScreenClass(u"login"_s, u"registration"_s))
        game->leaveGame();
    else
        game->logout();
}

} // namespace

void openScreen(const ScreenClass& screen, const Value& data)
{
    // A context such as "club_bank" names the view first.
    const QString view = UtilsViewScreen::getContext(screen).section(u'_', 0, 0);
    MenuController* menu = MenuController::getInstance();
    if (view == u"opponent") {
        constexpr bool RemembersMenu = true;
        const Value club = Value::record({{u"nClubId"_s, SomeOtherClub}, {u"nClubDb"_s, u""}});
        return insist([&] { menu->goToOpponent(club, RemembersMenu, screen); });
    }
    if (UtilsViewScreen::getViewByScreenClass(screen, DataStorage::dataConfigGame()->user_menu_structure))
        return insist([&] { menu->goToUser(screen, data); });
    // The menu does not lead to the other screens.
    if (view == u"login")
        leaveGameFor(screen);
    // Outside the menu nothing else ends a visit.
    if (!menu->bUserMenu())
        menu->changeToUser(MenuController::ResetMenu);
    constexpr bool CreateHistory = true, ForceViewBuild = true;
    ViewScreenController::getInstance()->changeTo(UtilsViewScreen::getViewClass(view), screen, !CreateHistory,
                                                  !ForceViewBuild, UtilsViewScreen::argumentsOf(data));
}

QList<ScreenClass> screensOfTheGame()
{
    QList<ScreenClass> screens;
    for (const UtilsViewScreen::Entry& view : UtilsViewScreen::getViews())
        if (UtilsViewScreen::getViewIdentifier(view.view) != u"login")
            screens += view.screens;
    return screens;
}

GUIScreen* currentScreen()
{
    const GUIView* view = ViewManager::getInstance()->currentView();
    return view ? view->getCurrentScreen() : nullptr;
}
