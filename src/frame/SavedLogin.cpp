#include "frame/SavedLogin.h"

#include "core/config/Config.h"
#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/storage/FileSystemStorage.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/GLocale.h"
#include "frame/GameController.h"
#include "game/records/DataClub.h"
#include "runtime/storage/SecretStore.h"

namespace {

constexpr Literal TOKEN = u"token";
constexpr Literal HAS_PASSWORD = u"saved_login_has_password";

} // namespace

QString SavedLogin::token() { return QString::fromUtf8(SecretStore::current().read(TOKEN)); }

void SavedLogin::keep(const QString& sToken)
{
    // A new login counts as one without a password until noteWhetherHasPassword() is called.
    if (sToken != token())
        FileSystemStorage::preferences()->writeKey(HAS_PASSWORD, false);
    SecretStore::current().write(TOKEN, sToken.toUtf8());
}

void SavedLogin::forget()
{
    // Some phones ask the player before they tell which login they keep. If he has logged in anew by then, the older
    // login is set aside. It comes back here, and nobody knows whether it has a password.
    SecretStore::current().bringBack(TOKEN);
    if (isThere())
        FileSystemStorage::preferences()->writeKey(HAS_PASSWORD, false);
}

bool SavedLogin::isThere() { return !token().isEmpty(); }
bool SavedLogin::writeAgain() { return isThere() && SecretStore::current().write(TOKEN, token().toUtf8()); }

void SavedLogin::noteWhetherHasPassword(const Data_account& account)
{
    // The saved login may be that of another club: of a player who has logged in by his name, or on a phone that has
    // refused to keep his new login.
    if (Config::TOKEN() == token())
        FileSystemStorage::preferences()->writeKey(HAS_PASSWORD, account.v_pwd_set && writeAgain());
}

// If nothing was noted, the player is rather asked once too often.
bool SavedLogin::isOnlyKey() { return isThere() && !FileSystemStorage::preferences()->readKey(HAS_PASSWORD).toBool(); }

void SavedLogin::askBefore(GUIElement* owner, const QString& sText, const QString& sLabel, const Callback<>& replace)
{
    const auto style = make<StyleGUIPopUp>();
    style->bYesButtonRed = true;
    style->sButtonPosLabelKey = sLabel;
    style->sButtonNegLabelKey = u"label_my_club_caps"_s;
    style->styleGUIWindow->bDrawCloseButton = false;
    const Ref<GUIPopUpDecision> popup = PopupManager::showDecisionPopup(
        GLocale::getLang(sText), GLocale::getLang(sLabel), GUI_Enum_Alignment::CENTER, style);
    // The question ends with its owner: a login that was under way may bring the player into the game before he has
    // answered.
    endWith(owner, popup);
    popup->addEventListener(DecisionEvent::EVENT, {popup.get(), [replace](const DecisionEvent& event) {
                                                       if (event.bYes())
                                                           replace();
                                                       else
                                                           GameController::getInstance()->loginBySaved();
                                                   }});
}
