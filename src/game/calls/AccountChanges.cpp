#include "game/calls/AccountChanges.h"

#include "core/datas/DataVect.h"
#include "core/events/SettingsEvent.h"
#include "core/remoteservice/OrderQueue.h"
#include "core/remoteservice/Refusal.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "game/gateway/AccountGateway.h"
#include "game/records/DataClub.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"

void AccountChanges::setPassword(const QString& sOld, const QString& sNew, const Callback<>& onSet,
                                 const OnRefusal& onRefusal)
{
    const ResponseCallback onDone = {this, [=] {
                                         UtilsAccount::rememberNewPassword(sNew);
                                         onSet();
                                     }};
    const bool bIsFirst = !DataStorage::dataAccount()->v_pwd_set;
    const auto onRefused = [=, this](const Ref<DataVect>& reason) {
        // A first password that fails was not set: the account shows whether there is one, and the client has looked
        // there after a lost answer.
        if (bIsFirst || isByGateway(*reason))
            return onRefusal(reason);
        // After a lost answer the gateway is asked to change the new password into itself. It does so only if that one
        // counts already.
        sendPassword(sNew, sNew, onDone, {this, [=] { onRefusal(reason); }});
    };
    sendPassword(sOld, sNew, onDone, {this, onRefused});
}

void AccountChanges::sendPassword(const QString& sOld, const QString& sNew, const ResponseCallback& onDone,
                                  const ResponseCallback& onRefused)
{
    _password.start(AccountGateway::setPassword(sOld, sNew), onDone, toldBy(onRefused), u"passwordChange"_s);
}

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
