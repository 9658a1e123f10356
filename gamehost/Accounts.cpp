#include "gamehost/Accounts.h"

#include "core/config/BuildSettings.h"
#include "core/config/WireNames.h"
#include "gamehost/Call.h"
#include "gamehost/Rows.h"
#include "gamehost/Signature.h"

#include <QRegularExpression>
#include <QUuid>

namespace {

// The headers by which a packet says who calls.
constexpr Literal CREDENTIALS = u"Credentials";
constexpr Literal TOKEN = u"Token";
constexpr Literal SINGLE_SIGN_ON = u"SSO";
constexpr Literal SESSION = u"zolt";
// Marks a login whose session has ended, until its phone has been told.
constexpr Literal HAS_EXPIRED = u"host_expired";

Value first(const QList<Value>& rows) { return rows.value(0); }

} // namespace

void Accounts::identify(Call& call, const Value& headers, Answer& answer)
{
    const Value session = headers[SESSION];
    if (!session.isRecord())
        return answer.fail(u"exception_error"_s, u"The call lacks its session header."_s);
    call.device = session[u"device"_s].toText();
    const bool isGuest = !headers.has(CREDENTIALS) && !headers.has(TOKEN) && !headers.has(SINGLE_SIGN_ON);
    if (!call.signature.isEmpty())
        identifyBySession(call, session, answer);
    else if (!isGuest)
        identifyByLogin(call, headers, answer);
}

void Accounts::identifyBySession(Call& call, const Value& session, Answer& answer)
{
    Value login = sessionOf(session[u"token"_s], session[u"token_salt"_s], call.device);
    const bool hasExpired = login[HAS_EXPIRED].toBool();
    call.account = accountOf(login);
    call.login = login;
    // A test can make the host lose the session of a call.
    if (!call.hasLostSession && !hasExpired && isSigned(call))
        return;
    answer.fail(u"exception_loggedout"_s, u"The session has ended."_s);
    // The phone has been told now. When it repeats the call, it takes the session up again.
    if (hasExpired)
        login.remove(HAS_EXPIRED);
}

void Accounts::identifyByLogin(Call& call, const Value& headers, Answer& answer) const
{
    const Value login = loginOf(headers);
    call.account = accountOf(login);
    // Only a login by token belongs to the phone that keeps it: a password can be typed on any phone.
    if (!headers.has(CREDENTIALS))
        call.login = login;
    if (login.isRecord() && call.account.isRecord())
        return;
    // A token that is not known will never be valid again, so the client is told to delete it.
    answer.meta.set(u"token_delete"_s, headers.has(TOKEN));
    answer.refuse(wire::LOGIN_REFUSED);
}

Value Accounts::accountOf(const Value& login) const
{
    return login.isRecord() ? _rows.byId(u"account"_s, login[u"account_id"_s]) : Value();
}

Value Accounts::sessionOf(const Value& token, const Value& salt, const QString& device) const
{
    const Value login = loginByToken(token, salt, device);
    return login.has(PLAYED_CLUB) ? login : Value();
}

Value Accounts::ensureClubOf(Value account)
{
    if (!account.has(PLAYED_CLUB)) {
        const Value id = account[u"account_id"_s], number = _rows.nextId(u"account_club"_s, u"club_id"_s);
        _rows.add(u"account_club"_s, Value::record({{u"account_id"_s, id},
                                                    {u"club_id"_s, number},
                                                    {u"v_career_level"_s, 1},
                                                    {u"active"_s, true},
                                                    {u"main_club"_s, true}}));
        account.set(PLAYED_CLUB, number);
    }
    return account[PLAYED_CLUB];
}

void Accounts::registerAccount(const Call& call, Answer& answer)
{
    const Value info = _rows.row(u"v_config_info"_s);
    const QString client =
        call.device + _settings.clientIdentifier + info[u"version"_s].toText() + info[u"remote_addr"_s].toText();
    if (decipher(call.parameters[u"salt"_s].toText(), _settings.cipherKeysPassword) != md5(client))
        return answer.fail(u"exception_error"_s, u"The salt does not fit the client."_s);

    Value columns = Value::record();
    const Value alias = call.parameters[u"alias"_s];
    if (alias.isText()) {
        columns.set(u"alias"_s, alias);
        // By the step "checkAccount" the client knows that the name is at fault.
        if (!_rows.matching(u"account"_s, columns).isEmpty())
            return answer.refuse(wire::NAME_TAKEN, u"checkAccount"_s);
    }
    Value account = _rows.add(u"account"_s, columns);
    // The new manager has neither named his club nor got a league yet.
    account.set(u"v_allocation_ready"_s, false);
    account.set(u"host_seeks_league"_s, true);
    if (!alias.isText())
        account.set(u"alias"_s, u"Manager "_s + account[u"account_id"_s].toText());
    answer.meta.set(u"token"_s, newLogin(account)[u"token"_s]);
    answer.meta.set(u"token_permanent"_s, true);
}

Value Accounts::newLogin(const Value& account)
{
    return _rows.add(u"login"_s, Value::record({{u"account_id"_s, account[u"account_id"_s]},
                                                {u"token"_s, QUuid::createUuid().toString(QUuid::Id128)}}));
}

void Accounts::openSession(const Call& call, Answer& answer)
{
    // Who has chosen no language plays in that of the phone on which he first comes.
    Value account = call.account;
    if (account[u"lcode"_s].toText() == u"en_US" && !account.has(u"host_chose_language"_s))
        account.set(u"lcode"_s, _rows.row(u"v_config_info"_s)[u"lcode"_s]);
    // A phone on which the manager has typed his password has no login of its own yet.
    Value login = call.login.isRecord() ? call.login : newLogin(call.account);
    // A call without a signature begins a session. An open session keeps its club.
    if (call.signature.isEmpty())
        login.set(PLAYED_CLUB, ensureClubOf(call.account));
    answer.meta.set(u"token"_s, login[u"token"_s]);
    answer.meta.set(u"token_permanent"_s, true);
}

void Accounts::closeSession(const Call& call)
{
    Value login = call.login;
    login.remove(PLAYED_CLUB);
}

void Accounts::renewToken(const Call& call, Answer& answer)
{
    Value login = newLogin(call.account);
    login.set(PLAYED_CLUB, call.login[PLAYED_CLUB]);
    answer.meta.set(u"token"_s, login[u"token"_s]);
}

void Accounts::closeAllSessions()
{
    for (Value login : _rows.table(u"login"_s)) {
        if (login.has(PLAYED_CLUB))
            login.set(HAS_EXPIRED, true);
    }
}

bool Accounts::isSigned(const Call& call) const
{
    const QString seed = _rows.row(u"v_config_general"_s)[u"seed"_s].toText();
    return call.account.isRecord() &&
           call.signature ==
               callSignature(_settings.clientIdentifier, call.account[u"account_id"_s].toUInt(), seed, call.arguments);
}

Value Accounts::loginOf(const Value& headers) const
{
    if (const Value credentials = headers[CREDENTIALS]; credentials.isRecord())
        return loginByPassword(credentials[u"userid"_s].toText(), credentials[u"password"_s].toText());
    if (const Value token = headers[TOKEN]; token.isRecord())
        return loginByToken(token[u"key"_s], token[u"salt"_s], headers[SESSION][u"device"_s].toText());
    // Without password and token the site from which the player comes may have logged him in.
    return _rows.row(u"v_config_info"_s)[u"sso"_s].toBool() ? _rows.row(u"login.own"_s) : Value();
}

// Checks a secret in two parts: first the password's digest, enciphered, then 32 digits that prove name and client.
Value Accounts::loginByPassword(const QString& alias, const QString& secret) const
{
    constexpr int DigestSize = 32;
    const Value account = first(_rows.matching(u"account"_s, Value::record({{u"alias"_s, alias}})));
    const Value login = first(_rows.matching(u"login"_s, Value::record({{u"account_id"_s, account[u"account_id"_s]}})));
    // A password that the player has chosen in the client came as its digest; one from the row files is a plain text.
    const Value chosen = login[u"password_digest"_s];
    if (!chosen.isText() && !login[u"password"_s].isText())
        return {};
    static const QRegularExpression special(u"[^A-Za-z0-9]"_s);
    const QString digest = chosen.isText() ? chosen.toText() : md5(login[u"password"_s].toText());
    const QString proof = md5(QString(alias + digest).remove(special) + _settings.clientIdentifier);
    const bool fits = secret.right(DigestSize) == proof &&
                      decipher(secret.chopped(DigestSize), _settings.cipherKeysPassword) == digest;
    return fits ? login : Value();
}

Value Accounts::loginByToken(const Value& token, const Value& salt, const QString& device) const
{
    const bool fits = token.isText() && decipher(salt.toText(), _settings.cipherKeysPassword) ==
                                            md5(device + _settings.clientIdentifier + token.toText());
    return fits ? first(_rows.matching(u"login"_s, Value::record({{u"token"_s, token}}))) : Value();
}
