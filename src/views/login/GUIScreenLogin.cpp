#include "views/login/GUIScreenLogin.h"

#include "core/Config.h"
#include "core/error/ErrorPopups.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementEvent.h"
#include "core/events/TextLinkEvent.h"
#include "core/manager/PopupManager.h"
#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "frame/GameController.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "views/login/FormError.h"
#include "views/login/GUIFirstLogin.h"
#include "views/login/GUIWindowLogin.h"
#include "views/login/GUIWindowRegistrationDisabled.h"
#include "views/login/GUIWindowResetPassword.h"
#include "views/login/TempAccount.h"

void GUIScreenLogin::build()
{
    if (!KQSettings::KQ_KNOWN() && !Config::AUTO_LOGIN() && !GameController::hasSavedLogin() &&
        DataStorage::dataConfigInfo()->register_)
        registerAccount();
    else
        buildChoice();
}

void GUIScreenLogin::buildChoice()
{
    if (KQSettings::KQ_KNOWN() || Config::AUTO_LOGIN())
        buildLoginWindow();
    else
        buildFirstLogin();
}

void GUIScreenLogin::buildFirstLogin()
{
    _firstLogin = make<GUIFirstLogin>(getContainer());
    _firstLogin->move((_width - _firstLogin->width()) / 2, (_height - _firstLogin->height()) / 2, true);
    _firstLogin->addEventListener(ElementEvent::LOGIN_EVENT, {this, &GUIScreenLogin::buildLoginWindow});
    _firstLogin->addEventListener(ElementEvent::OPEN_EVENT, {this, &GUIScreenLogin::onNewClub});
}

void GUIScreenLogin::buildLoginWindow()
{
    if (_firstLogin)
        std::exchange(_firstLogin, nullptr)->destroy();
    _windowLogin = make<GUIWindowLogin>();
    _windowLogin->addEventListener(TextLinkEvent::CLICK_EVENT, {this, &GUIScreenLogin::onLink});
}

void GUIScreenLogin::onLink(const TextLinkEvent& event)
{
    const QString sId = event.oLinkData()[u"id"_s].toText();
    if (sId == u"registration")
        onNewClub();
    else if (sId == u"password")
        openWindow(make<GUIWindowResetPassword>());
}

// A new club takes the place of the one that the phone still opens.
void GUIScreenLogin::onNewClub()
{
    if (!GameController::hasSavedLogin())
        return startNewClub();
    const auto style = make<StyleGUIPopUp>();
    style->bYesButtonRed = true;
    style->sButtonPosLabelKey = u"label_new_club_caps"_s;
    style->sButtonNegLabelKey = u"label_my_club_caps"_s;
    style->styleGUIWindow->bDrawCloseButton = false;
    PopupManager::showDecisionPopup(GLocale::getLang(u"text_saved_club"_s), GLocale::getLang(u"label_new_club_caps"_s),
                                    GUI_Enum_Alignment::CENTER, style)
        ->addEventListener(DecisionEvent::EVENT, {this, &GUIScreenLogin::onNewClubDecided});
}

void GUIScreenLogin::onNewClubDecided(const DecisionEvent& event)
{
    if (event.bYes())
        startNewClub();
    else
        GameController::getInstance()->loginBySaved();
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
        _firstLogin->bIsVisible(bShow);
}

void GUIScreenLogin::registerAccount()
{
    GameController::startWaiting();
    _registration.start(registerTempAccount(), Trace::none(), {this, &GUIScreenLogin::onRegistered},
                        {this, &GUIScreenLogin::onRegistrationFailed}, u"createAccount"_s);
}

// The answer has brought a token, with which the game opens.
void GUIScreenLogin::onRegistered()
{
    GameController::stopWaiting();
    GameController::getInstance()->goToStartView();
}

void GUIScreenLogin::onRegistrationFailed(const Ref<DataVect>& records)
{
    GameController::stopWaiting();
    if (!_firstLogin && !_windowLogin)
        buildChoice();
    // Nobody else tells a player who is not logged in what the server says.
    if (!records->bIsTold())
        ErrorPopups::current().showMessage(GLocale::getLang(FormError::reasonOf(records)), nullptr);
}

void GUIScreenLogin::onDestroy()
{
    if (const Ref<GUIWindow> window = std::exchange(_window, nullptr)) {
        window->removeEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIScreenLogin::onWindowClosed});
        window->destroy();
    }
    if (_windowLogin)
        _windowLogin->destroy();
    GUI_KQ_Screen::onDestroy();
}
