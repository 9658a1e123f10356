#include "game/gateway/RegistrationGateway.h"

#include "core/config/BuildSettings.h"
#include "core/config/Config.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "core/util/Encryption.h"
#include "core/util/Hash.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

namespace {

// Returns the proof by which the gateway knows the client.
QString salt()
{
    const Ref<Data_v_config_info>& info = DataStorage::dataConfigInfo();
    return Encryption::encryptPassword(Hash::calculate(Config::DEVICE + BuildSettings::current().clientIdentifier +
                                                       info->version + info->remote_addr));
}

// Returns what a registration changes in the account. As the trace of the order it tells whether that was done.
Value registered()
{
    const Data_account& account = *DataStorage::dataAccount();
    return account.alias + u'/' + account.email_tmp + (account.v_pwd_set ? u"/password"_s : QString());
}

Order accountSetup(const QString& sAction, const Value& oForm, const Trace& trace)
{
    return {Remote::processData(u"accountSetup"_s, sAction, oForm), trace};
}

} // namespace

Ref<RPCRequest> RegistrationGateway::judgeManagerName(const QString& sName)
{
    return Remote::processData(u"checkManagername"_s, nullptr, Value::record({{u"managername"_s, sName}}));
}

Ref<RPCRequest> RegistrationGateway::judgeEmail(const QString& sEmail)
{
    return Remote::processData(u"checkEmail"_s, nullptr, Value::record({{u"email"_s, sEmail}}));
}

Ref<RPCRequest> RegistrationGateway::judgePassword(const QString& sPassword)
{
    const QString sHidden = Encryption::encrypt(sPassword, BuildSettings::current().cipherKeyGeneral);
    return Remote::processData(u"checkPassword"_s, u"checkSecurity"_s, Value::record({{u"newPassword"_s, sHidden}}));
}

Order RegistrationGateway::openAccount(const QString& sManager)
{
    Value oParams = Value::record();
    if (!sManager.isNull())
        oParams.set(u"alias"_s, sManager);
    oParams.set(u"salt"_s, salt());
    // This call has an empty action, which differs from none. It leaves no trace: without a login there is nothing by
    // which the client could find out whether a lost order was done.
    return {Remote::processData(u"register"_s, u""_s, oParams), Trace::none()};
}

Ref<RPCRequest> RegistrationGateway::captcha()
{
    return readAnew(Remote::getInfo(u"passwordForgotten"_s, u"getCaptcha"_s, nullptr));
}

Order RegistrationGateway::resetPassword(const QString& sNameOrEmail, const QString& sCode)
{
    return {Remote::getInfo(u"passwordForgotten"_s, u"reset"_s,
                            Value::record({{u"aliasEmail"_s, sNameOrEmail}, {u"edCaptcha"_s, sCode}})),
            Trace::none()};
}

Order RegistrationGateway::registerAccount(const Form& form)
{
    Value oForm = Value::record(
        {{u"newsletter"_s, form.bNewsletter},
         {u"clubName"_s, form.sClub},
         {u"password"_s, form.sPassword.isEmpty() ? Value(nullptr) : Value(Hash::calculate(form.sPassword))},
         {u"managerName"_s, form.sManager}});
    if (!form.sEmail.isEmpty())
        oForm.set(u"email"_s, form.sEmail);
    return accountSetup(u"registerTempAccount"_s, oForm, &registered);
}

Order RegistrationGateway::registerEmail(const QString& sEmail, const QString& sPassword, bool bNewsletter)
{
    Value oForm = Value::record({{u"newsletter"_s, bNewsletter}, {u"email"_s, sEmail}});
    if (!sPassword.isEmpty())
        oForm.set(u"password"_s, Hash::calculate(sPassword));
    return accountSetup(u"registerEmail"_s, oForm, &registered);
}

Order RegistrationGateway::registerNames(const QString& sManager, const QString& sClub)
{
    return accountSetup(u"registerClubNameAlias"_s,
                        Value::record({{u"clubName"_s, sClub}, {u"managerName"_s, sManager}}), Trace::sendAgain());
}
