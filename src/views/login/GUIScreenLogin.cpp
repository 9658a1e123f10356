#include "views/login/GUIScreenLogin.h"

#include "core/config/Config.h"
#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/error/ErrorPopups.h"
#include "core/events/ElementEvent.h"
#include "core/events/TextLinkEvent.h"
#include "core/remoteservice/Refusal.h"
#include "core/storage/Settings.h"
#include "frame/GameController.h"
#include "frame/SavedLogin.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "views/login/GUIFirstLogin.h"
#include "views/login/GUIWindowLogin.h"
#include "views/login/GUIWindowRegistrationDisabled.h"
#include "views/login/GUIWindowResetPassword.h"
#include "views/login/TempAccount.h"

void GUIScreenLogin::build()
{
    const bool bHasPlayedHere = KQSettings::KQ_KNOWN();
    const bool bIsNewPlayer = !bHasPlayedHere && !SavedLogin::isThere() && !Config::AUTO_LOGIN();
    // With register_ the server wants that a new player gets a club at once.
    if (bIsNewPlayer && DataStorage::dataConfigInfo()->register_)
        registerAccount();
    else
        buildStart();
}

void GUIScreenLogin::buildStart()
{
    const bool bHasPlayedHere = KQSettings::KQ_KNOWN(), bIsFirstLogin = !GameController::getInstance()->bWasLoggedIn();
    // A saved login that has failed as the game began may do by now.
    const bool bCanReturn = SavedLogin::isOnlyKey() || (SavedLogin::isThere() && bIsFirstLogin);
    // A developer can have the login window open by itself, until the first login.
    const bool bSkipsChoice = Config::AUTO_LOGIN() && bIsFirstLogin;
    if ((bCanReturn || !bHasPlayedHere) && !bSkipsChoice)
        buildChoice();
    else
        buildLoginWindow();
}

void GUIScreenLogin::buildChoice()
{
    _choice = make<GUIFirstLogin>(getContainer(), SavedLogin::isThere());
    _choice->move((_width - _choice->width()) / 2, (_height - _choice->height()) / 2, Rounded);
    _choice->addEventListener(ElementEvent::LOGIN_EVENT, {this, &GUIScreenLogin::buildLoginWindow});
    _choice->addEventListener(ElementEvent::OPEN_EVENT, {this, &GUIScreenLogin::onNewClub});
    _choice->addEventListener(GUIFirstLogin::RETURN_EVENT,
                              {GameController::getInstance(), &GameController::loginBySaved});
}

void GUIScreenLogin::buildLoginWindow()
{
    const Ref<GUIFirstLogin> choice = std::exchange(_choice, nullptr);
    const bool bCanReturn = choice && SavedLogin::isThere();
    _windowLogin = make<GUIWindowLogin>(bCanReturn);
    _windowLogin->addEventListener(TextLinkEvent::CLICK_EVENT, {this, &GUIScreenLogin::onLink});
    _windowLogin->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIScreenLogin::returnToChoice});
    if (choice)
        choice->destroy();
}

void GUIScreenLogin::returnToChoice()
{
    _windowLogin = nullptr;
    buildChoice();
}

void GUIScreenLogin::onLink(const TextLinkEvent& event)
{
    const QString sId = event.oLinkData()[u"id"_s].toText();
    if (sId == u"registration")
        onNewClub();
    else if (sId == u"password")
        openWindow(make<GUIWindowResetPassword>());
}

void GUIScreenLogin::onNewClub()
{
    if (SavedLogin::isOnlyKey())
        SavedLogin::askBefore(this, u"text_saved_club"_s, u"label_new_club_caps"_s,
                              {this, &GUIScreenLogin::startNewClub});
    else
        startNewClub();
}

void GUIScreenLogin::startNewClub()
{
    if (DataStorage::dataConfigInfo()->registration_enabled)
        registerAccount();
    else
        openWindow(make<GUIWindowRegistrationDisabled>());
}

void GUIScreenLogin::openWindow(const Ref<GUIWindow>& window)
{
    _window = window;
    _window->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIScreenLogin::onWindowClosed});
    showStart(false);
}

void GUIScreenLogin::onWindowClosed()
{
    _window = nullptr;
    showStart(true);
}

void GUIScreenLogin::showStart(bool bShow)
{
    if (_windowLogin)
        _windowLogin->bIsVisible(bShow);
    else
        _choice->bIsVisible(bShow);
}

void GUIScreenLogin::registerAccount()
{
    GameController::startWaiting();
    _newAccount = make<TempAccount>();
    const QString sNameByServer;
    _newAccount->create(sNameByServer, {this, &GUIScreenLogin::onRegistered},
                        {this, &GUIScreenLogin::onRegistrationFailed});
}

// Opens the game with the token that the answer has brought.
void GUIScreenLogin::onRegistered()
{
    GameController::stopWaiting();
    GameController::getInstance()->goToStartView();
}

void GUIScreenLogin::onRegistrationFailed(const Ref<DataVect>& records)
{
    GameController::stopWaiting();
    // The screen is still empty if the club was to start at once.
    if (!_choice && !_windowLogin)
        buildStart();
    // Before the login no popup comes by itself for what the server says, except to a player who needs an update.
    if (!records->bIsTold() && !records->getElement<Data_exception_clientmismatch>())
        ErrorPopups::current().showMessage(reasonOf(*records), nullptr);
}

void GUIScreenLogin::onDestroy()
{
    // The windows lie in a layer above the screens, so they don't end with this one. It stops listening first, since
    // nothing may open in their place.
    if (const Ref<GUIWindow> window = std::exchange(_window, nullptr)) {
        window->removeEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIScreenLogin::onWindowClosed});
        window->destroy();
    }
    if (_windowLogin) {
        _windowLogin->removeEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIScreenLogin::returnToChoice});
        _windowLogin->destroy();
    }
    GUI_KQ_Screen::onDestroy();
}
