/*
 * Takes the player through one or two windows in turn and then logs him in again. Each window's
 * close event starts the next step, and _window holds the window that is open at the moment. The
 * same event also comes when the screen is torn down, so each step looks at bIsDestroyed() before
 * it goes on.
 */
#include "views/login/GUIScreenRegistration.h"

#include "core/events/ElementEvent.h"
#include "elements/league/GUIWindowLeagueSelection.h"
#include "elements/registration/GUIWindowRegistration.h"
#include "frame/GameController.h"
#include "frame/KQAccountStatusHandler.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

void GUIScreenRegistration::build()
{
    // With this status the first window is skipped; any other status leads through both.
    const bool bLacksOnlyClub = DataStorage::dataAccount()->status == u"v_club_not_valid";
    if (bLacksOnlyClub)
        chooseLeague();
    else
        open(make<GUIWindowRegistration>(), &GUIScreenRegistration::chooseLeague);
}

void GUIScreenRegistration::open(const Ref<GUIWindow>& window, void (GUIScreenRegistration::*onClosed)())
{
    _window = window;
    _window->addEventListener(ElementEvent::CLOSE_EVENT, {this, onClosed});
}

void GUIScreenRegistration::chooseLeague()
{
    // The window also closes when the screen ends. Then nothing follows, here as in login().
    if (bIsDestroyed())
        return;
    open(make<GUIWindowLeagueSelection>(), &GUIScreenRegistration::login);
}

void GUIScreenRegistration::login()
{
    if (bIsDestroyed())
        return;
    _window = nullptr;
    GameController* game = GameController::getInstance();
    const GameController::LoginCallback loggedIn(KQAccountStatusHandler::getInstance(),
                                                 &KQAccountStatusHandler::onLoggedInAgain);
    const QString sDigest = aScreenArgs().at(0).toText();
    // A player who came by a saved login has typed no password, and is still logged in.
    if (sDigest.isEmpty())
        game->initLogin(loggedIn);
    else
        game->login(DataStorage::dataAccount()->alias, sDigest, loggedIn);
}

void GUIScreenRegistration::onDestroy()
{
    // The member is already empty when destroy() makes the window send its close event, which
    // calls back into this screen.
    if (const Ref<GUIWindow> window = std::exchange(_window, nullptr))
        window->destroy();
    GUI_KQ_Screen::onDestroy();
}
