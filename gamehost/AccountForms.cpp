#include "gamehost/AccountForms.h"

#include "core/BuildSettings.h"
#include "core/WireNames.h"
#include "gamehost/Call.h"
#include "gamehost/Rows.h"
#include "gamehost/Signature.h"

#include <algorithm>

void AccountForms::checkIsFree(const Call& call, Answer& answer) const
{
    struct Field {
        QString name;
        QString table;
        QString column;
        QString refusal;
    };
    static const QHash<QString, Field> fields{
        {u"checkManagername"_s, {u"managername"_s, u"account"_s, u"alias"_s, wire::NAME_TAKEN}},
        {u"checkClubname"_s, {u"clubname"_s, u"club"_s, u"name"_s, wire::NAME_TAKEN}},
        {u"checkEmail"_s, {u"email"_s, u"account"_s, u"email_curr"_s, u"text_emailexists"_s}}};
    const Field field = fields[call.context];
    const QList<Value> known =
        _rows.matching(field.table, Value::record({{field.column, call.parameters[field.name]}}));
    const bool isFree = std::ranges::all_of(
        known, [&](const Value& row) { return looselyEqual(row[u"account_id"_s], call.account[u"account_id"_s]); });
    if (isFree)
        answer.add(u"result"_s, Value::record({{u"value"_s, field.name}}));
    else
        answer.refuse(field.refusal, field.name);
}

void AccountForms::checkIdentity(const Call& call, Answer& answer) const
{
    const auto isKnown = [&, name = call.parameters[u"aliasEmail"_s]](const QString& column) {
        return !_rows.matching(u"account"_s, Value::record({{column, name}})).isEmpty();
    };
    // What game/captcha.svg shows.
    constexpr Literal code = u"K7X4";
    if (!isKnown(u"alias"_s) && !isKnown(u"email_curr"_s))
        answer.refuse(u"text_reset_error_1"_s, u"getAccount"_s);
    else if (call.parameters[u"edCaptcha"_s].toText().toUpper() != code)
        answer.refuse(u"text_reset_error_3"_s, u"evaluateCode"_s);
}

void AccountForms::ratePassword(const Call& call, Answer& answer) const
{
    constexpr int Long = 10;
    const QString hidden = call.parameters[u"newPassword"_s].toText();
    const QString password = decipher(hidden + u'0', {_settings.cipherKeyGeneral});
    const auto has = [&](auto&& isOfKind) { return std::ranges::any_of(password, isOfKind); };
    int level = 0;
    if (password.size() >= _rows.row(u"v_config_info"_s)[u"min_pw_len"_s].toInt()) {
        level = 1 + (password.size() >= Long) +
                (has([](QChar c) { return c.isLetter(); }) && has([](QChar c) { return !c.isLetter(); }));
    }
    answer.add(u"v_check_password"_s, Value::record({{u"security_lvl"_s, level}}));
}
