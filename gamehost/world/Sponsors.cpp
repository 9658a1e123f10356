#include "gamehost/world/Sponsors.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"

#include <cmath>

namespace {

constexpr int Day = 86400;

} // namespace

Sponsors::Sponsors(const Ground& ground) : _ground(ground)
{
    Gateway& gateway = _ground.gateway;
    gateway.on(u"setElement sponsor_club accept"_s, this, &Sponsors::accept);
    gateway.on(u"setElement sponsor_club exchange_offers_all"_s, this, &Sponsors::renew);
    gateway.on(u"setElement sponsor_club chancel_contract"_s, this, &Sponsors::renew);
}

void Sponsors::accept(const Call& call, Answer& answer)
{
    Value offer = _ground.rows.byId(u"sponsor_club"_s, call.arguments.value(1));
    const bool isTaken =
        !_ground.rows.matching(u"sponsor_club"_s, Value::record({{u"status"_s, u"contract"}})).isEmpty();
    if (isTaken || offer[u"status"_s].toText() != u"offer")
        return answer.refuse(u"text_error_general"_s);
    const double now = std::floor(_ground.time());
    offer.set(u"status"_s, u"contract");
    offer.set(u"contract_start"_s, now);
    offer.set(u"contract_end"_s, now + offer[u"duration"_s].toNumber() * Day);
    offer.set(u"v_can_be_chanceled"_s, true);
    Value club = _ground.rows.row(u"club.own"_s);
    club.set(u"sponsor_id"_s, offer[u"sponsor_id"_s]);
    club.set(u"v_sponsor_logo_pic_url"_s, offer[u"v_pic_logo"_s]);
    answer.add(u"sponsor_club"_s, offer);
    answer.notify(u"club"_s, club);
}

void Sponsors::renew(const Call& call, Answer& answer)
{
    const bool isContract = call.action == u"chancel_contract";
    const Value chosen = _ground.rows.byId(u"sponsor_club"_s, call.arguments.value(1));
    if (chosen[u"status"_s].toText() != (isContract ? u"contract"_s : u"offer"_s) ||
        (isContract && !chosen[u"v_can_be_chanceled"_s].toBool()))
        return answer.refuse(u"text_error_general"_s);
    for (const Value& offer : makeOffers())
        answer.add(u"sponsor_club"_s, offer);
}

void Sponsors::moveOn()
{
    const QList<Value> contracts =
        _ground.rows.matching(u"sponsor_club"_s, Value::record({{u"status"_s, u"contract"}}));
    if (!contracts.isEmpty() && contracts.first()[u"contract_end"_s].toNumber() <= _ground.time())
        makeOffers();
}

QList<Value> Sponsors::makeOffers()
{
    Dice dice{quint32(++_renewals) + 20};
    QList<Value> sponsors = _ground.rows.table(u"sponsor"_s);
    for (const Value& old : _ground.rows.table(u"sponsor_club"_s))
        _ground.rows.remove(u"sponsor_club"_s, old);
    QList<Value> offers;
    for (const Value& terms : _ground.rows.table(u"sponsor_terms"_s)) {
        const Value sponsor = dice.pick(sponsors);
        sponsors.removeIf([&](const Value& other) { return looselyEqual(other, sponsor); });
        Value offer = terms.copyOfMembers();
        offer.remove(u"sponsor_terms_id"_s);
        const double factor = dice.roll(90, 115) / 100.0;
        for (const Value::Member& column : terms.members()) {
            if (column.first.startsWith(u"inc_"))
                offer.set(column.first, std::round(column.second.toNumber() * factor / 50) * 50);
        }
        for (const Value::Member& column : sponsor.members())
            offer.set(column.first, column.second);
        offers.append(_ground.rows.add(u"sponsor_club"_s, offer));
    }
    return offers;
}
