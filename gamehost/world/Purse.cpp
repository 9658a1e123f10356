#include "gamehost/world/Purse.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

bool Purse::pay(Answer& answer, double money, double stars)
{
    const Value resources = _ground.rows.row(u"v_club_resources"_s);
    if (money > std::max(0.0, resources[u"money"_s].toNumber())) {
        answer.refuse(u"text_host_no_money"_s);
        return false;
    }
    if (stars > resources[u"stars"_s].toNumber()) {
        answer.refuse(u"text_host_no_stars"_s);
        return false;
    }
    earn(answer, -money, -stars);
    return true;
}

void Purse::earn(Answer& answer, double money, double stars)
{
    for (const auto& [table, row] : add(money, stars))
        answer.notify(table, row);
}

void Purse::collect(double money, double stars)
{
    for (const auto& [table, row] : add(money, stars))
        _ground.gateway.push(table, row);
}

QList<std::pair<QString, Value>> Purse::add(double money, double stars)
{
    Value resources = _ground.rows.row(u"v_club_resources"_s);
    Value club = _ground.rows.row(u"club.own"_s);
    grow(resources, u"money"_s, money);
    grow(resources, u"stars"_s, stars);
    club.set(u"money"_s, resources[u"money"_s]);
    QList<std::pair<QString, Value>> told = {{u"club"_s, club}, {u"v_club_resources"_s, resources}};
    if (stars != 0) {
        Value account = _ground.rows.byId(u"account"_s, club[u"account_id"_s]);
        account.set(u"coins"_s, resources[u"stars"_s]);
        told.append({u"account"_s, account});
    }
    return told;
}
