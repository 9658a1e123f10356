#include "gamehost/world/Purse.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

bool Purse::pay(Answer& answer, double money, const Posting& posting, double stars)
{
    // A club in debt can still order what costs nothing.
    if (money > std::max(0.0, _host.rows.row(u"v_club_resources"_s)[u"money"_s].toNumber())) {
        answer.refuse(u"text_host_no_money"_s);
        return false;
    }
    if (stars > 0 && !payStars(answer, stars))
        return false;
    earn(answer, -money, posting);
    return true;
}

bool Purse::payStars(Answer& answer, double stars)
{
    if (stars > _host.rows.row(u"v_club_resources"_s)[u"stars"_s].toNumber()) {
        answer.refuse(u"text_host_no_stars"_s);
        return false;
    }
    earnStars(answer, -stars);
    return true;
}

void Purse::earn(Answer& answer, double money, const Posting& posting)
{
    for (const auto& [table, row] : add(money, posting))
        answer.notify(table, row);
}

void Purse::earnStars(Answer& answer, double stars)
{
    for (const auto& [table, row] : addStars(stars))
        answer.notify(table, row);
}

void Purse::book(double money, const Posting& posting)
{
    for (const auto& [table, row] : add(money, posting))
        _host.gateway.push(table, row);
}

void Purse::bookStars(double stars)
{
    for (const auto& [table, row] : addStars(stars))
        _host.gateway.push(table, row);
}

Purse::Changes Purse::add(double money, const Posting& posting)
{
    Value resources = _host.rows.row(u"v_club_resources"_s);
    Value club = _host.rows.row(u"club.own"_s);
    grow(resources, u"money"_s, money);
    club.set(u"money"_s, resources[u"money"_s]);
    _book.enter(posting, money, resources[u"money"_s].toNumber());
    return {{u"club"_s, club}, {u"v_club_resources"_s, resources}};
}

Purse::Changes Purse::addStars(double stars)
{
    Value resources = _host.rows.row(u"v_club_resources"_s);
    grow(resources, u"stars"_s, stars);
    Value account = _host.manager();
    account.set(u"coins"_s, resources[u"stars"_s]);
    return {{u"v_club_resources"_s, resources}, {u"account"_s, account}};
}
