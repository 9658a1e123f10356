#include "game/calls/AccountChanges.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/events/SettingsEvent.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/OrderLine.h"
#include "core/remoteservice/Refusal.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "game/gateway/AccountGateway.h"
#include "game/records/DataClub.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"

namespace {

// Changes the password, also in the phone's saved login, at once: the player may log out before the answer comes. After
// a refusal the phone forgets the new one again.
class PasswordChange : public Object {
public:
    static PasswordChange* getInstance() { return single<PasswordChange>(); }

    void start(const QString& sOld, const QString& sNew, const Callback<>& onSet, const OnRefusal& onRefusal);
    bool isRunning() const { return _call.isRunning() && _session == session(); }

private:
    static int session() { return AMFPHPNetConnection::getInstance()->session(); }
    void send(const QString& sOld, const QString& sNew, const Callback<>& onSet, const OnRefusal& onRefusal);

    PendingWrite _call;
    int _session = 0;
};

void PasswordChange::start(const QString& sOld, const QString& sNew, const Callback<>& onSet,
                           const OnRefusal& onRefusal)
{
    const QString sName = Settings::USER_NAME(), sRemembered = Settings::PASSWORD();
    UtilsAccount::rememberNewPassword(sNew);
    const auto giveUp = [=](const Ref<DataVect>& reason) {
        if (Settings::USER_NAME() == sName && Settings::PASSWORD() == sNew)
            Settings::PASSWORD(sRemembered);
        onRefusal(reason);
    };
    const auto refused = [=, this, bIsFirst = !DataStorage::dataAccount()->v_pwd_set](const Ref<DataVect>& reason) {
        // A refusal by the server is final. So is the failure of a first password: whether there is one now shows in
        // the account, so a lost answer would have been found out already.
        if (bIsFirst || isByGateway(*reason))
            return giveUp(reason);
        // The player has logged out meanwhile, and without his session nobody can ask the server which password counts.
        if (_session != session())
            return onRefusal(reason);
        // Perhaps only the answer was lost. Then the new password counts already, and the server lets it be changed
        // into itself.
        send(sNew, sNew, onSet, toldBy(this, [=] { giveUp(reason); }));
    };
    send(sOld, sNew, onSet, toldBy(this, refused));
}

void PasswordChange::send(const QString& sOld, const QString& sNew, const Callback<>& onSet, const OnRefusal& onRefusal)
{
    _session = session();
    _call.start(AccountGateway::setPassword(sOld, sNew), {this, [=] { onSet(); }}, onRefusal, u"passwordChange"_s);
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
    Settings::CCODE(sCode);
    // Builds the game anew, as after a change of how numbers are written. Nothing is saved: the player may have chosen
    // another separator on his other phone.
    Settings::getInstance()->dispatchEvent(SettingsEvent(
        SettingsEvent::CHANGE_EVENT, GUI_Enum_Settings::DECIMAL_SEPARATOR, Settings::DECIMAL_SEPARATOR()));
}

void AccountChanges::changeClub(const Order& order)
{
    Controller::startWaiting();
    // Orders given before are for the club that the player leaves.
    OrderLine::getInstance()->sendAll();
    _club.start(order, {this, &AccountChanges::onClub}, {this, [] { Controller::stopWaiting(); }});
}

void AccountChanges::onClub(const Ref<DataVect>& records)
{
    Controller::stopWaiting();
    // Without a trigger the answer was lost, and with it the server's order to build the game anew. The client would go
    // on showing the old club, while the server saves what the player does to the other one.
    if (records->meta()[u"trigger"_s].isNone())
        Navigation::current().enterAgain();
}
