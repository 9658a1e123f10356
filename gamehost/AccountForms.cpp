#include "gamehost/AccountForms.h"

#include "core/config/BuildSettings.h"
#include "core/config/WireNames.h"
#include "gamehost/Call.h"
#include "gamehost/Rows.h"
#include "gamehost/Signature.h"

#include <algorithm>
#include <array>

bool AccountForms::refuseTaken(const QString& field, const Value& text, const Call& call, Answer& answer) const
{
    struct Place {
        QString table;
        QString column;
        QString refusal;
    };
    static const QHash<QString, Place> places{{u"managername"_s, {u"account"_s, u"alias"_s, wire::NAME_TAKEN}},
                                              {u"clubname"_s, {u"club"_s, u"name"_s, wire::NAME_TAKEN}},
                                              {u"email"_s, {u"account"_s, u"email_curr"_s, u"text_emailexists"_s}}};
    const Place place = places[field];
    const QList<Value> known = _rows.matching(place.table, Value::record({{place.column, text}}));
    const bool isTaken = std::ranges::any_of(
        known, [&](const Value& row) { return !looselyEqual(row[u"account_id"_s], call.account[u"account_id"_s]); });
    if (isTaken)
        answer.refuse(place.refusal, field);
    return isTaken;
}

void AccountForms::checkIsFree(const Call& call, Answer& answer) const
{
    // The call's name tells which field it judges: "checkEmail" judges "email".
    const QString field = call.context.mid(5).toLower();
    if (!refuseTaken(field, call.parameters[field], call, answer))
        answer.add(u"result"_s, Value::record({{u"value"_s, field}}));
}

void AccountForms::checkIdentity(const Call& call, Answer& answer) const
{
    const Value name = call.parameters[u"aliasEmail"_s];
    const QList<Value> accounts = _rows.table(u"account"_s);
    const auto account = std::ranges::find_if(accounts, [&](const Value& each) {
        return std::ranges::any_of(std::array{u"alias"_s, u"email_curr"_s, u"email_tmp"_s},
                                   [&](const QString& column) { return looselyEqual(each[column], name); });
    });
    // The letters that game/captcha.svg shows.
    constexpr Literal code = u"K7X4";
    if (!name.toBool() || account == accounts.end())
        answer.refuse(u"text_reset_error_1"_s, u"getAccount"_s);
    else if (call.parameters[u"edCaptcha"_s].toText().toUpper() != code)
        answer.refuse(u"text_reset_error_3"_s, u"evaluateCode"_s);
    // An address that waits for its confirmation (email_tmp) will do: the manager has typed it himself.
    else if (!(*account)[u"email_curr"_s].toBool() && !(*account)[u"email_tmp"_s].toBool())
        answer.refuse(u"text_host_no_address"_s, u"getAccount"_s);
}

void AccountForms::ratePassword(const Call& call, Answer& answer) const
{
    constexpr int Long = 10;
    const QString hidden = call.parameters[u"newPassword"_s].toText();
    // There is only one key for this, so the client leaves out the key's number, which decipher() expects at the end.
    const QString password = decipher(hidden + u'0', {_settings.cipherKeyGeneral});
    const auto has = [&](auto&& isOfKind) { return std::ranges::any_of(password, isOfKind); };
    // A password that is too short gets 0, any other one 1. A long one gets a point more, and so does one that mixes
    // letters with other signs.
    int level = 0;
    if (password.size() >= _rows.row(u"v_config_info"_s)[u"min_pw_len"_s].toInt()) {
        level = 1 + (password.size() >= Long) +
                (has([](QChar c) { return c.isLetter(); }) && has([](QChar c) { return !c.isLetter(); }));
    }
    answer.add(u"v_check_password"_s, Value::record({{u"security_lvl"_s, level}}));
}

void AccountForms::changeAccount(const Call& call, Value columns, Answer& answer)
{
    columns.set(u"account_id"_s, call.account[u"account_id"_s]);
    answer.notify(u"account"_s, _rows.write(u"account"_s, columns));
}

void AccountForms::takeCredentials(const Call& call, Value columns)
{
    if (const Value email = call.parameters[u"email"_s]; email.toBool()) {
        columns.set(u"email_tmp"_s, email);
        columns.set(u"v_email_set"_s, true);
    }
    if (const Value password = call.parameters[u"password"_s]; password.toBool()) {
        columns.set(u"v_pwd_set"_s, true);
        const Value ofAccount = Value::record({{u"account_id"_s, call.account[u"account_id"_s]}});
        for (Value login : _rows.matching(u"login"_s, ofAccount))
            login.set(u"password_digest"_s, password);
    }
}

void AccountForms::registerEmail(const Call& call, Answer& answer)
{
    if (refuseTaken(u"email"_s, call.parameters[u"email"_s], call, answer))
        return;
    const Value columns = Value::record({{u"nl_subscribed"_s, call.parameters[u"newsletter"_s]}});
    takeCredentials(call, columns);
    changeAccount(call, columns, answer);
}

void AccountForms::registerTempAccount(const Call& call, Answer& answer)
{
    const Value alias = call.parameters[u"managerName"_s];
    const Value clubName = call.parameters[u"clubName"_s];
    const Value email = call.parameters[u"email"_s];
    if (refuseTaken(u"managername"_s, alias, call, answer) || refuseTaken(u"clubname"_s, clubName, call, answer) ||
        (email.toBool() && refuseTaken(u"email"_s, email, call, answer)))
        return;

    Value columns = Value::record({{u"alias"_s, alias},
                                   {u"name"_s, alias},
                                   {u"status"_s, u"active"},
                                   {u"v_allocation_ready"_s, true},
                                   {u"v_is_default_alias"_s, false}});
    if (call.parameters.has(u"newsletter"_s))
        columns.set(u"nl_subscribed"_s, call.parameters[u"newsletter"_s]);
    takeCredentials(call, columns);
    changeAccount(call, columns, answer);
    if (clubName.toBool()) {
        const Value club = _rows.row(u"club.own"_s);
        // Other rows carry the club's name, too, such as those of its matches.
        _rows.rename(club[u"name"_s].toText(), clubName.toText());
        answer.notify(u"club"_s, club);
    }
}

void AccountForms::rename(const Call& call, Answer& answer)
{
    const Value alias = call.parameters[u"new_alias"_s];
    if (refuseTaken(u"managername"_s, alias, call, answer))
        return;
    changeAccount(
        call, Value::record({{u"alias"_s, alias}, {u"status"_s, u"active"}, {u"v_is_default_alias"_s, false}}), answer);
}

void AccountForms::undoDeletion(const Call& call, Answer& answer)
{
    changeAccount(call, Value::record({{u"status"_s, u"active"}}), answer);
}
