#include "game/gateway/AccountGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "core/util/Hash.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

namespace {

const Data_account& account() { return *DataStorage::dataAccount(); }

// Makes an order that changes the account. Most only set a value, and are sent again if the answer is lost.
Order change(const QString& sAction, const Value& oValues = {}, const Trace& trace = Trace::sendAgain())
{
    return {Remote::setElement(Data_account::DATA_ID, account().account_id, sAction, oValues), trace};
}

Value addressOf(const QString& sEmail) { return Value::record({{u"email_tmp"_s, sEmail}}); }

} // namespace

Ref<RPCRequest> AccountGateway::clubs(qint64 nAccount)
{
    return Remote::getElements(Data_account_club::DATA_ID, Remote::AnyCountry,
                               Value::record({{u"account_id"_s, nAccount}}));
}

Order AccountGateway::enterClub(qint64 nAccountClub)
{
    return {Remote::setElement(Data_account_club::DATA_ID, nAccountClub, u"activate"_s), Trace::sendAgain()};
}

Order AccountGateway::addClub(qsizetype nClubsBefore)
{
    const qint64 nAccount = account().account_id;
    return {Remote::processData(u"topManagerAddClub"_s, u""_s, Value::record({{u"accountId"_s, nAccount}})),
            {clubs(nAccount), [=](const DataVect& rows) { return rows.length() > nClubsBefore; }}};
}

Order AccountGateway::rename(const QString& sName)
{
    // If the answer is lost, another name in the account tells that the order was done.
    const Trace trace([] { return account().alias; });
    return change(u"rename"_s, Value::record({{u"new_alias"_s, sName}}), trace);
}

Order AccountGateway::setLanguage(const QString& sCode)
{
    return change(u"set_language"_s, Value::record({{u"lcode"_s, sCode}}));
}

Order AccountGateway::setPassword(const QString& sOld, const QString& sNew)
{
    // If the answer is lost, the account only tells whether there is a password at all. By that the client finds out
    // that a first one was set, but not a later one.
    const Trace trace = account().v_pwd_set ? Trace::none() : Trace([] { return account().v_pwd_set; });
    return change(u"password"_s,
                  Value::record({{u"oldPassword"_s, Hash::calculate(sOld)}, {u"newPassword"_s, Hash::calculate(sNew)}}),
                  trace);
}

Order AccountGateway::setEmail(const QString& sEmail)
{
    const bool bIsFirst = account().status == u"temp" && account().email_curr.isEmpty();
    return change(bIsFirst ? u"set_first_email"_s : u"set_new_email"_s, addressOf(sEmail));
}

Order AccountGateway::sendActivationAgain()
{
    return change(u"resend_activation_email"_s, addressOf(account().email_tmp));
}

Order AccountGateway::acceptTerms() { return change(u"accept_gtc"_s); }

Order AccountGateway::requestDeletion() { return change(u"requestDeletion"_s); }

// The gateway calls it "redo" when the deletion is called off.
Order AccountGateway::undoDeletion() { return change(u"redoDeletion"_s); }
