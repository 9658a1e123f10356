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
    Value resources = _ground.rows.row(u"v_club_resources"_s);
    Value club = _ground.rows.row(u"club.own"_s);
    Value account = _ground.rows.byId(u"account"_s, club[u"account_id"_s]);
    resources.set(u"money"_s, resources[u"money"_s].toNumber() + money);
    resources.set(u"stars"_s, resources[u"stars"_s].toNumber() + stars);
    club.set(u"money"_s, resources[u"money"_s]);
    account.set(u"coins"_s, resources[u"stars"_s]);
    answer.notify(u"club"_s, club);
    answer.notify(u"v_club_resources"_s, resources);
    if (stars != 0)
        answer.notify(u"account"_s, account);
}

void Purse::collect(double money)
{
    Value resources = _ground.rows.row(u"v_club_resources"_s);
    Value club = _ground.rows.row(u"club.own"_s);
    grow(resources, u"money"_s, money);
    club.set(u"money"_s, resources[u"money"_s]);
    _ground.gateway.push(u"v_club_resources"_s, resources);
    _ground.gateway.push(u"club"_s, club);
}
