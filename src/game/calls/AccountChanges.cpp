#include "game/calls/AccountChanges.h"

#include "core/datas/DataVect.h"
#include "core/events/SettingsEvent.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/OrderQueue.h"
#include "core/remoteservice/Refusal.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "game/gateway/AccountGateway.h"
#include "game/records/DataClub.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"

namespace {

// Changes the password. The login that the phone has saved gets the new one at once, since the player may log out
// before the answer comes. After a refusal it gets the old one back, so this object outlives the login.
class PasswordChange : public Object {
public:
    static PasswordChange* getInstance() { return single<PasswordChange>(); }

    void start(const QString& sOld, const QString& sNew, const Callback<>& onSet, const OnRefusal& onRefusal);
    // Whether the player waits for an answer. He no longer does once he has logged out.
    bool isRunning() const { return _call.isRunning() && _session == currentSession(); }

private:
    // What the player has ordered, and the login that the phone had saved before.
    struct Change {
        QString sNew;
        Callback<> onSet;
        OnRefusal onRefusal;
        QString sUserName;
        QString sSavedPassword;
    };

    static int currentSession() { return AMFPHPNetConnection::getInstance()->session(); }
    void send(const QString& sOld, const Change& change, const ResponseCallback& onRefused);
    void findOut(const Change& change, const Ref<DataVect>& reason);
    static void takeBack(const Change& change, const Ref<DataVect>& reason);

    PendingWrite _call;
    // The session in which the call was sent.
    int _session = 0;
};

void PasswordChange::start(const QString& sOld, const QString& sNew, const Callback<>& onSet,
                           const OnRefusal& onRefusal)
{
    const Change change = {sNew, onSet, onRefusal, Settings::USER_NAME(), Settings::PASSWORD()};
    UtilsAccount::rememberNewPassword(sNew);
    // When the server itself refuses, the old password still counts. The same is true when a first password fails, even
    // by a lost answer: the account shows whether there is a password, and the client has already looked there.
    const bool bIsFirst = !DataStorage::dataAccount()->v_pwd_set;
    const auto onRefused = [=, this](const Ref<DataVect>& reason) {
        const bool bOldPasswordCounts = bIsFirst || isByGateway(*reason);
        bOldPasswordCounts ? takeBack(change, reason) : findOut(change, reason);
    };
    send(sOld, change, {this, onRefused});
}

void PasswordChange::send(const QString& sOld, const Change& change, const ResponseCallback& onRefused)
{
    _session = currentSession();
    _call.start(AccountGateway::setPassword(sOld, change.sNew), {this, [onSet = change.onSet] { onSet(); }},
                toldBy(onRefused), u"passwordChange"_s);
}

// Finds out which password counts after a lost answer: asks the server to change the new one into itself, which it does
// only if that one counts already. While nobody knows, the login keeps the new one, which the player wants.
void PasswordChange::findOut(const Change& change, const Ref<DataVect>& reason)
{
    // Once the player has logged out, the client can't find out any more.
    if (_session != currentSession())
        return change.onRefusal(reason);
    const auto onRefusedAgain = [=](const Ref<DataVect>& secondReason) {
        const bool bOldPasswordCounts = isByGateway(*secondReason);
        bOldPasswordCounts ? takeBack(change, reason) : change.onRefusal(reason);
    };
    send(change.sNew, change, {this, onRefusedAgain});
}

// Gives the saved login its old password back, unless the phone has saved another one meanwhile.
void PasswordChange::takeBack(const Change& change, const Ref<DataVect>& reason)
{
    if (Settings::USER_NAME() == change.sUserName && Settings::PASSWORD() == change.sNew)
        Settings::PASSWORD(change.sSavedPassword);
    change.onRefusal(reason);
}

} // namespace

void AccountChanges::setPassword(const QString& sOld, const QString& sNew, const Callback<>& onSet,
                                 const OnRefusal& onRefusal)
{
    PasswordChange::getInstance()->start(sOld, sNew, onSet, onRefusal);
}

bool AccountChanges::isSettingPassword() const { return PasswordChange::getInstance()->isRunning(); }

void AccountChanges::setLanguage(const QString& sCode, const OnRefusal& onRefusal)
{
    _language.start(AccountGateway::setLanguage(sCode), {this, &AccountChanges::onLanguage}, onRefusal,
                    u"changeLang"_s);
}

// Loads the texts of the new language, which the answer has written into the account's row.
void AccountChanges::onLanguage()
{
    const QString sCode = DataStorage::dataAccount()->lcode;
    Navigation::current().reloadLangFile();
    // Despite its name this setting holds the language.
    Settings::CCODE(sCode);
    // Tells of a change of the decimal separator, although it is the same: the game is built anew after that, now with
    // the new texts. The setting is not saved, since the player may have changed it on his other phone.
    Settings::getInstance()->dispatchEvent(SettingsEvent(
        SettingsEvent::CHANGE_EVENT, GUI_Enum_Settings::DECIMAL_SEPARATOR, Settings::DECIMAL_SEPARATOR()));
}

void AccountChanges::changeClub(const Order& order)
{
    Controller::startWaiting();
    // The orders that still wait are for the club that the player leaves.
    OrderQueue::getInstance()->sendAll();
    _club.start(order, {this, &AccountChanges::onClub}, {this, [] { Controller::stopWaiting(); }});
}

void AccountChanges::onClub(const Ref<DataVect>& records)
{
    Controller::stopWaiting();
    // The "trigger" is the server's order to build the game anew. Without a trigger the answer was lost. The client
    // would go on showing the old club, while the server saves for the new one what the player does.
    if (records->meta()[u"trigger"_s].isNone())
        Navigation::current().enterAgain();
}
