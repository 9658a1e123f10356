#include "frame/KQAccountStatusHandler.h"

#include "core/error/ErrorPopups.h"
#include "core/error/GameError.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/LoginEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/Refusal.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "core/util/Loading.h"
#include "elements/registration/GUIPopUpRename.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "frame/GameController.h"
#include "frame/ViewScreenController.h"
#include "game/gateway/AccountGateway.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"

// Names the wait for an answer, for developers only.
constexpr Literal LOADING = u"SrvCmd_setElement_acc_state_handler";

void KQAccountStatusHandler::handleState(const QString& sState)
{
    // An open question is out of date: the player has answered it on another phone, or found another name.
    if (const Ref<GUIElement> popup = _popup.get())
        popup->destroy();
    if (mayPlay(sState))
        return;
    const Data_account& account = *DataStorage::dataAccount();
    const Data_v_config_general& config = *DataStorage::dataConfigGeneral();
    const QString sTitle = GLocale::getLang(u"label_error_caps"_s);
    if (sState == u"closed") {
        const Value oReplace = Value::record({{u"0"_s, config.login_support_email}});
        tell(sTitle, GLocale::getLang(u"text_account_closed"_s, oReplace), &KQAccountStatusHandler::logout);
    } else if (sState == u"deferred") {
        tell(sTitle, GLocale::getLang(u"text_deferred"_s), &KQAccountStatusHandler::logout);
    } else if (sState == u"locked") {
        const QString sReason = account.v_locked_reason.isEmpty() ? u"-"_s : gameText(account.v_locked_reason);
        const Value oReplace = Value::record({{u"1"_s, sReason}, {u"2"_s, config.support_url}});
        tell(sTitle, GLocale::getLang(u"text_locked"_s, oReplace), &KQAccountStatusHandler::logout);
    } else if (sState == u"rxpay_disabled") {
        constexpr double Width = 500;
        tell(GLocale::getLang(u"label_login_failed"_s), account.v_chargebackInfo, &KQAccountStatusHandler::logout,
             Width);
    } else if (sState == u"inactive") {
        const Value oReplace = Value::record({{u"0"_s, account.alias}});
        tell(sTitle, GLocale::getLang(u"text_inactive"_s, oReplace), &KQAccountStatusHandler::goToRegistration);
    } else if (sState == u"validated" || sState == u"v_club_not_valid") {
        goToRegistration();
    } else if (sState == u"denied" || sState == u"v_rename") {
        askForNewName();
    } else if (sState == u"deletion_requested") {
        // A player who has just asked for the deletion here is on his way out.
        if (!_bIsLogOutRequested)
            askWhetherToStay();
    } else if (sState == u"v_show_message") {
        // The server tells the player itself. A login that has not led into the game is ended here, since nothing else
        // does so.
        if (!isPlaying())
            logout();
    } else {
        reportError(GameError::ERROR_UNKNOWN_IDENTIFIER + u" Identifier used: "_s + sState);
        // A player who is in the middle of the game goes on playing.
        if (!isPlaying())
            tell(sTitle, GLocale::getLang(u"text_client_too_old"_s), &KQAccountStatusHandler::logout);
    }
}

void KQAccountStatusHandler::onLoggedInAgain(bool bSuccessful, const QString& sErrorCode)
{
    const QString sUnfinishedState = std::exchange(_sUnfinishedState, {});
    // If the registration has left the status as it was, the player is logged out: another registration would change
    // nothing either.
    if (bSuccessful && DataStorage::dataAccount()->status != sUnfinishedState)
        handleState(DataStorage::dataAccount()->status);
    else
        logout();
    if (!bSuccessful)
        ErrorPopups::current().showMessage(
            GLocale::getLang(sErrorCode.isEmpty() ? u"text_error_general"_s : sErrorCode), nullptr);
}

void KQAccountStatusHandler::tell(const QString& sTitle, const QString& sMessage,
                                  void (KQAccountStatusHandler::*then)(), double nWidth)
{
    const auto popup = make<GUIPopUpMessage>();
    _popup = popup.get();
    popup->styleGUIPopUp()->styleGUIWindow->bDrawCloseButton = false;
    popup->setMessage(sMessage, GUI_Enum_Alignment::CENTER, nWidth);
    popup->setTitle(sTitle);
    // The session may have ended before the player closes the message. Then there is nothing left to do.
    popup->addEventListener(DecisionEvent::EVENT,
                            {this, [=, this, nSession = AMFPHPNetConnection::getInstance()->session()] {
                                 if (nSession == AMFPHPNetConnection::getInstance()->session())
                                     (this->*then)();
                             }});
}

bool KQAccountStatusHandler::isPlaying() { return GameController::getInstance()->gameLayer(); }

void KQAccountStatusHandler::logout() { GameController::getInstance()->logout(); }

void KQAccountStatusHandler::goToRegistration()
{
    // Nothing of the game may stay around this screen: the login after the registration builds all anew.
    GameController::getInstance()->leaveGame();
    _sUnfinishedState = DataStorage::dataAccount()->status;
    ViewScreenController::getInstance()->openAnew(UtilsViewScreen::getViewClass(u"login"_s),
                                                  UtilsViewScreen::getScreenClass(u"login"_s, u"registration"_s),
                                                  {_encryptedPassword});
}

void KQAccountStatusHandler::encryptedPassword(const QString& sDigest)
{
    _encryptedPassword = sDigest;
    forgetAtLogout();
}

void KQAccountStatusHandler::bIsLogOutRequested(bool bIsRequested)
{
    _bIsLogOutRequested = bIsRequested;
    forgetAtLogout();
}

void KQAccountStatusHandler::forgetAtLogout()
{
    GameController::getInstance()->addEventListener(LoginEvent::LOGGED_OUT,
                                                    {this, &KQAccountStatusHandler::onLoggedOut});
}

// Forgets that a deletion was requested: the next player, also one with a saved login, must be asked whether his
// account shall stay.
void KQAccountStatusHandler::onLoggedOut()
{
    _encryptedPassword = QString();
    _bIsLogOutRequested = false;
    // Nobody waits for the running order any more: its answer is about the player who has gone.
    _call = {};
}

void KQAccountStatusHandler::deleteAccount()
{
    // The flag is set before the call, since news of the request may come at once.
    bIsLogOutRequested(true);
    _call.start(AccountGateway::requestDeletion(), {this, &KQAccountStatusHandler::logout},
                {this, &KQAccountStatusHandler::onNotDeleted}, u"WAITING_DELETION_REQUEST"_s);
}

void KQAccountStatusHandler::onNotDeleted() { bIsLogOutRequested(false); }

void KQAccountStatusHandler::askWhetherToStay()
{
    const auto style = make<StyleGUIPopUp>();
    style->sButtonPosLabelKey = u"label_login_caps"_s;
    style->sButtonNegLabelKey = u"label_ok_caps"_s;
    style->styleGUIWindow->bDrawCloseButton = false;
    const Value oReplace = Value::record({{u"0"_s, DataStorage::dataAccount()->v_days_until_deletion}});
    const Ref<GUIPopUpDecision> popup =
        PopupManager::showDecisionPopup(GLocale::getLang(u"text_deletemode"_s, oReplace),
                                        GLocale::getLang(u"label_deletemode"_s), GUI_Enum_Alignment::CENTER, style);
    _popup = popup.get();
    popup->addEventListener(DecisionEvent::EVENT, {this, &KQAccountStatusHandler::onStayDecided});
}

void KQAccountStatusHandler::onStayDecided(const DecisionEvent& event)
{
    // A hard logout also forgets the saved login. Without a password that is the player's only way back, and stays.
    if (!event.bYes())
        return GameController::getInstance()->logout(DataStorage::dataAccount()->v_pwd_set);
    _call.start(AccountGateway::undoDeletion(), {this, &KQAccountStatusHandler::onDeletionUndone},
                {this, &KQAccountStatusHandler::onDeletionNotUndone}, LOADING);
}

void KQAccountStatusHandler::onDeletionUndone()
{
    // Ends all loading states, whatever they still wait for.
    Loading::getInstance()->killAllOpenLoadings();
    if (!isPlaying())
        GameController::getInstance()->initLogin({this, &KQAccountStatusHandler::onLoggedInAgain});
}

// Asks again, once the player has read why it was refused.
void KQAccountStatusHandler::onDeletionNotUndone() { askWhetherToStay(); }

void KQAccountStatusHandler::askForNewName(const QString& sError)
{
    const auto popup = make<GUIPopUpRename>();
    _popup = popup.get();
    popup->styleGUIWindow()->bIsModal = true;
    popup->styleGUIWindow()->bDrawCloseButton = false;
    popup->setSize(440, 330);
    popup->setLocaTitle(u"label_illegal_caps"_s);
    popup->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &KQAccountStatusHandler::onNameEntered});
    if (sError.isEmpty())
        return;
    popup->inputManagerName()->setInput(_sNewName);
    popup->inputManagerName()->showError(sError);
}

void KQAccountStatusHandler::onNameEntered(const ElementMouseEvent& event)
{
    _sNewName = as<GUIPopUpRename>(event.currentTarget())->inputManagerName()->getInput();
    // Without another name nobody plays on.
    if (_sNewName.isEmpty())
        return logout();
    // A renamed player logs in again, by his new name.
    const auto renamed = [this, sBefore = DataStorage::dataAccount()->alias] {
        UtilsAccount::rememberNewName(sBefore, _sNewName);
        logout();
    };
    _call.start(AccountGateway::rename(_sNewName), {this, renamed},
                toldBy(this, &KQAccountStatusHandler::onRenameFailed), LOADING);
}

void KQAccountStatusHandler::onRenameFailed(const Ref<DataVect>& records) { askForNewName(reasonOf(*records)); }
