#include "support/Screens.h"

#include "frame/GameController.h"
#include "frame/MenuController.h"
#include "frame/ViewScreenController.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

namespace {

// The id of a club in the host's row files.
constexpr int SomeOtherClub = 7003;

} // namespace

void openScreen(const ScreenClass& screen, const Value& data)
{
    // A context such as "club_bank" names the view first.
    const QString view = UtilsViewScreen::getContext(screen).section(u'_', 0, 0);
    MenuController* menu = MenuController::getInstance();
    // Goes a second time if the open screen has asked whether to save first: that leaves it without saving.
    const auto insist = [](const auto& go) {
        go();
        if (const GUIScreen* left = currentScreen(); left && left->postHandlingInProgress())
            go();
    };
    constexpr bool RemembersMenu = true;
    if (view == u"opponent")
        return insist([&] {
            menu->goToOpponent(Value::record({{u"nClubId"_s, SomeOtherClub}, {u"nClubDb"_s, u""}}), RemembersMenu,
                               screen);
        });
    if (UtilsViewScreen::getViewByScreenClass(screen, DataStorage::dataConfigGame()->user_menu_structure))
        return insist([&] { menu->goToUser(screen, data); });
    // The two screens of the login come before the game. The registration is for players who are logged in and have yet
    // to complete their account, so leaveGame() does not log them out.
    GameController* game = GameController::getInstance();
    if (screen == UtilsViewScreen::getScreenClass(u"login"_s, u"registration"_s))
        game->leaveGame();
    else if (view == u"login")
        game->logout();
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
