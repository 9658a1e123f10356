#include "game/calls/AccountChanges.h"

#include "core/Controller.h"
#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/OrderLine.h"
#include "core/remoteservice/Remote.h"
#include "core/storage/Settings.h"
#include "core/util/Hash.h"
#include "game/records/DataClub.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"

namespace {

Ref<RPCRequest> change(const QString& sAction, const Value& columns)
{
    return Remote::setElement(Data_account::DATA_ID, DataStorage::dataAccount()->account_id, sAction, columns);
}

} // namespace

void AccountChanges::setPassword(const QString& sOld, const QString& sNew, const Callback<>& onSet,
                                 const OnRefusal& onRefusal)
{
    // At once, for he may log out before the answer comes.
    const QString sRemembered = Settings::PASSWORD();
    UtilsAccount::followPassword(sNew);
    _sRemembered = sRemembered;
    const auto giveUp = [=](const Ref<DataVect>& reason) {
        UtilsAccount::followPassword(sRemembered);
        onRefusal(reason);
    };
    const auto refused = [=, this, bIsFirst = !DataStorage::dataAccount()->v_pwd_set](const Ref<DataVect>& reason) {
        if (bIsFirst || reason->getElement<Data_exception_showclient>())
            return giveUp(reason);
        // Perhaps only the answer was lost. Then the new one counts already, and can be changed into itself.
        sendPassword(sNew, sNew, onSet, toldBy(this, [=] { giveUp(reason); }));
    };
    sendPassword(sOld, sNew, onSet, toldBy(this, refused));
}

void AccountChanges::sendPassword(const QString& sOld, const QString& sNew, const Callback<>& onSet,
                                  const OnRefusal& onRefusal)
{
    // Whether there is one at all the account tells, but not which.
    const Trace trace = DataStorage::dataAccount()->v_pwd_set
                            ? Trace::none()
                            : Trace([] { return DataStorage::dataAccount()->v_pwd_set; });
    const Ref<RPCRequest> request =
        change(u"password"_s,
               Value::record({{u"oldPassword"_s, Hash::calculate(sOld)}, {u"newPassword"_s, Hash::calculate(sNew)}}));
    forgetWhenRefused(request, sNew, _sRemembered);
    _password.start(request, trace, {this, [=] { onSet(); }}, onRefusal, u"passwordChange"_s);
}

// Also after the login, with which this object ends.
void AccountChanges::forgetWhenRefused(const Ref<RPCRequest>& request, const QString& sNew, const QString& sRemembered)
{
    const auto forget = [=](const Ref<DataVect>& reason) {
        // Somebody else may have logged in since.
        if (reason->getElement<Data_exception_showclient>() && Settings::PASSWORD() == sNew)
            Settings::PASSWORD(sRemembered);
    };
    request->processResponse()->addResponseListener({}, {Settings::getInstance(), forget});
}

void AccountChanges::setLanguage(const QString& sCode, const OnRefusal& onRefusal)
{
    _language.start(change(u"set_language"_s, Value::record({{u"lcode"_s, sCode}})), Trace::again(),
                    {this, &AccountChanges::onLanguage}, onRefusal, u"changeLang"_s);
}

// The answer has brought the account as it is now.
void AccountChanges::onLanguage()
{
    const QString sCode = DataStorage::dataAccount()->lcode;
    Navigation::current().reloadLangFile();
    Settings::CCODE(sCode);
    // Numbers are written as the new language does it.
    Settings::DECIMAL_SEPARATOR(Settings::DECIMAL_SEPARATOR());
}

void AccountChanges::changeClub(const Ref<RPCRequest>& request, const Trace& trace)
{
    Controller::startWaiting();
    // What he has ordered before is for the club that he leaves.
    OrderLine::getInstance()->sendAll();
    _club.start(request, trace, {this, &AccountChanges::onClub}, {this, [] { Controller::stopWaiting(); }});
}

void AccountChanges::onClub(const Ref<DataVect>& records)
{
    Controller::stopWaiting();
    // The answer was lost, and its order with it. What he does next would be saved to the other club.
    if (records->meta()[u"trigger"_s].isNone())
        Navigation::current().enterAgain();
}
