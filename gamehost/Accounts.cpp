#include "gamehost/Accounts.h"

#include "core/BuildSettings.h"
#include "core/WireNames.h"
#include "gamehost/Call.h"
#include "gamehost/Rows.h"
#include "gamehost/Signature.h"

#include <QRegularExpression>
#include <QUuid>

namespace {

constexpr Literal CREDENTIALS = u"Credentials";
constexpr Literal TOKEN = u"Token";
constexpr Literal SINGLE_SIGN_ON = u"SSO";
constexpr Literal SESSION = u"zolt";

Value first(const QList<Value>& rows) { return rows.value(0); }

} // namespace

bool Accounts::identify(Call& call, const Value& headers, Answer& answer)
{
    const Value session = headers[SESSION];
    if (!session.isRecord()) {
        answer.fail(u"exception_error"_s, u"The call lacks its session header."_s);
        return false;
    }
    call.device = session[u"device"_s].toText();
    if (!call.signature.isEmpty()) {
        const QString token = session[u"token"_s].toText();
        call.account = _sessions.value(token);
        if (!call.hasLostSession && isSigned(call, session))
            return true;
        answer.fail(u"exception_loggedout"_s, u"The session has ended."_s);
        if (_expired.contains(token))
            _sessions.insert(token, _expired.take(token));
        return false;
    }
    if (!headers.has(CREDENTIALS) && !headers.has(TOKEN) && !headers.has(SINGLE_SIGN_ON))
        return true;
    const Value login = loginOf(headers);
    call.account = first(_rows.matching(u"account"_s, Value::record({{u"account_id"_s, login[u"account_id"_s]}})));
    if (login.isRecord() && call.account.isRecord())
        return true;
    // A token that is not known will never be.
    answer.meta.set(u"token_delete"_s, headers.has(TOKEN));
    answer.refuse(wire::LOGIN_REFUSED);
    return false;
}

Value Accounts::accountOf(const QString& token, const QString& salt, const QString& device) const
{
    return loginByToken(token, salt, device).isRecord() ? _sessions.value(token) : Value();
}

void Accounts::registerAccount(const Call& call, Answer& answer)
{
    const Value info = _rows.row(u"v_config_info"_s);
    const QString device =
        call.device + _settings.clientIdentifier + info[u"version"_s].toText() + info[u"remote_addr"_s].toText();
    if (decipher(call.parameters[u"salt"_s].toText(), _settings.cipherKeysPassword) != md5(device))
        return answer.fail(u"exception_error"_s, u"The salt does not fit the client."_s);

    Value columns = Value::record();
    const Value alias = call.parameters[u"alias"_s];
    if (alias.isText()) {
        columns.set(u"alias"_s, alias);
        if (!_rows.matching(u"account"_s, columns).isEmpty())
            return answer.refuse(wire::NAME_TAKEN, u"checkAccount"_s);
    }
    Value account = _rows.add(u"account"_s, columns);
    const Value id = account[u"account_id"_s];
    account.set(u"v_allocation_ready"_s, false);
    account.set(u"host_seeks_league"_s, true);
    if (!alias.isText())
        account.set(u"alias"_s, u"Manager "_s + id.toText());
    const QString token = QUuid::createUuid().toString(QUuid::Id128);
    _rows.add(u"login"_s, Value::record({{u"account_id"_s, id}, {u"token"_s, token}}));
    answer.meta.set(u"token"_s, token);
    answer.meta.set(u"token_permanent"_s, true);
}

void Accounts::openSession(const Call& call, Answer& answer)
{
    const Value id = call.account[u"account_id"_s];
    const Value token = first(_rows.matching(u"login"_s, Value::record({{u"account_id"_s, id}})))[u"token"_s];
    _sessions.insert(token.toText(), call.account);
    // The world has one club to play with, and whoever logs in manages it.
    _rows.row(u"club.own"_s).set(u"account_id"_s, id);
    answer.meta.set(u"token"_s, token);
    answer.meta.set(u"token_permanent"_s, true);
}

void Accounts::closeSession(const Call& call)
{
    _sessions.removeIf([&](const auto& session) { return looselyEqual(session.value(), call.account); });
}

void Accounts::renewToken(const Call& call, Answer& answer)
{
    const QString token = QUuid::createUuid().toString(QUuid::Id128);
    _rows.add(u"login"_s, Value::record({{u"account_id"_s, call.account[u"account_id"_s]}, {u"token"_s, token}}));
    _sessions.insert(token, call.account);
    answer.meta.set(u"token"_s, token);
}

bool Accounts::isSigned(const Call& call, const Value& session) const
{
    const QString seed = _rows.row(u"v_config_general"_s)[u"seed"_s].toText();
    return call.account.isRecord() &&
           call.signature == callSignature(_settings.clientIdentifier, call.account[u"account_id"_s].toUInt(), seed,
                                           call.arguments) &&
           loginByToken(session[u"token"_s], session[u"token_salt"_s], call.device).isRecord();
}

Value Accounts::loginOf(const Value& headers) const
{
    if (const Value credentials = headers[CREDENTIALS]; credentials.isRecord())
        return loginByPassword(credentials[u"userid"_s].toText(), credentials[u"password"_s].toText());
    if (const Value token = headers[TOKEN]; token.isRecord())
        return loginByToken(token[u"key"_s], token[u"salt"_s], headers[SESSION][u"device"_s].toText());
    // The site from which the player comes has logged him in.
    return _rows.row(u"v_config_info"_s)[u"sso"_s].toBool() ? _rows.row(u"login.own"_s) : Value();
}

Value Accounts::loginByPassword(const QString& alias, const QString& secret) const
{
    constexpr int DigestSize = 32;
    const Value account = first(_rows.matching(u"account"_s, Value::record({{u"alias"_s, alias}})));
    const Value login = first(_rows.matching(u"login"_s, Value::record({{u"account_id"_s, account[u"account_id"_s]}})));
    // One that the player has chosen in the client came as its digest.
    const Value chosen = login[u"password_digest"_s];
    if (!chosen.isText() && !login[u"password"_s].isText())
        return {};
    static const QRegularExpression special(u"[^A-Za-z0-9]"_s);
    const QString password = chosen.isText() ? chosen.toText() : md5(login[u"password"_s].toText());
    const QString handle = md5(QString(alias + password).remove(special) + _settings.clientIdentifier);
    const bool fits = secret.right(DigestSize) == handle &&
                      decipher(secret.chopped(DigestSize), _settings.cipherKeysPassword) == password;
    return fits ? login : Value();
}

Value Accounts::loginByToken(const Value& token, const Value& salt, const QString& device) const
{
    const bool fits = token.isText() && decipher(salt.toText(), _settings.cipherKeysPassword) ==
                                            md5(device + _settings.clientIdentifier + token.toText());
    return fits ? first(_rows.matching(u"login"_s, Value::record({{u"token"_s, token}}))) : Value();
}
