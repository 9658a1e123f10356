#include "gamehost/world/PlayerSettings.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/Signature.h"

PlayerSettings::PlayerSettings(const Host& host) : _host(host)
{
    Gateway& gateway = host.gateway;
    gateway.on(u"setElement account password"_s, this, &PlayerSettings::changePassword);
    gateway.on(u"setElement account requestDeletion"_s, this, &PlayerSettings::requestDeletion);
    gateway.on(u"processData userEvents hideTrivial"_s, [this](const Call& call, Answer& answer) {
        _host.gateway.setClubConfig(u"userevent_hide_trivial"_s, call.parameters[u"hideTrivial"_s].toInt(), answer);
    });
    // The answer has no rows: only the page on which the player sets the filters shows them.
    gateway.on(u"setElement account_setting_pushnotification set_filter"_s, [this](const Call& call, Answer&) {
        Value filters = _host.rows.byId(call.context, call.rowId());
        for (const auto& [column, isFiltered] : call.parameters.members())
            filters.set(column, isFiltered);
    });
    gateway.on(u"setElement account_setting_pushnotification set_all"_s,
               [this](const Call& call, Answer&) { filterAllPushes(call, call.parameters[u"value"_s].toBool()); });
    gateway.on(u"setElement account_setting_pushnotification reset"_s,
               [this](const Call& call, Answer&) { filterAllPushes(call, false); });
}

void PlayerSettings::changePassword(const Call& call, Answer& answer)
{
    Value account = call.account;
    Value login =
        _host.rows.matching(u"login"_s, Value::record({{u"account_id"_s, account[u"account_id"_s]}})).value(0);
    // The row files name a login's password itself. One that a player has chosen is known by its digest only.
    const Value chosen = login[u"password_digest"_s];
    const QString oldDigest = chosen.isText() ? chosen.toText() : md5(login[u"password"_s].toText());
    if (account[u"v_pwd_set"_s].toBool() && call.parameters[u"oldPassword"_s].toText() != oldDigest)
        return answer.refuse(u"text_host_wrong_password"_s, u"password"_s);
    login.set(u"password_digest"_s, call.parameters[u"newPassword"_s]);
    account.set(u"v_pwd_set"_s, true);
    answer.notify(u"account"_s, account);
}

void PlayerSettings::requestDeletion(const Call& call, Answer& answer)
{
    Value account = call.account;
    account.set(u"status"_s, u"deletion_requested");
    answer.notify(u"account"_s, account);
}

void PlayerSettings::filterAllPushes(const Call& call, bool isFiltered)
{
    Value filters = _host.rows.byId(call.context, call.rowId());
    for (const QString& column : filters.keys())
        if (column.startsWith(u"filter_"_s))
            filters.set(column, isFiltered);
}
