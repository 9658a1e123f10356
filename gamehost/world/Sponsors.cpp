#include "gamehost/world/Sponsors.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/News.h"

#include <cmath>

Sponsors::Sponsors(const Host& host, const News& news) : _host(host), _purse(host), _news(news)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"setElement sponsor_club accept"_s, this, &Sponsors::acceptOffer);
    gateway.on(u"setElement sponsor_club exchange_offers_all"_s, this, &Sponsors::exchangeOffers);
    // A cancelled contract makes way for new offers, too. The gateway spells "cancel" as "chancel".
    gateway.on(u"setElement sponsor_club chancel_contract"_s, this, &Sponsors::exchangeOffers);
}

Value Sponsors::contract() const
{
    return _host.rows.matching(u"sponsor_club"_s, Value::record({{u"status"_s, u"contract"}})).value(0);
}

void Sponsors::moveOn()
{
    // The offers wait until the contract ends. Without one they run out, all at the same time.
    const Value contract = this->contract(), offer = _host.rows.table(u"sponsor_club"_s).value(0);
    const Value end = contract.isRecord() ? contract[u"contract_end"_s] : offer[u"offer_valid_until"_s];
    if (end.toNumber() > _host.time())
        return;
    if (contract.isRecord())
        tellNews(u"sponsor_over"_s, contract);
    renewOffers();
    _host.gateway.outdate(u"getData"_s, u"sponsors"_s);
}

double Sponsors::income(const QString& column) const
{
    // The id of the stadium's upgrade that helps the PR manager, and how much more efficient he is with it.
    constexpr int Publicity = 3, PublicityEfficiency = 1000;
    const int amount = contract()[column].toInt();
    const auto firstRow = [this](const QString& table, const Value& columns) {
        return _host.rows.matching(table, columns).value(0);
    };
    const Value manager =
        firstRow(u"employee"_s, Value::record({{u"v_employee_type"_s, u"prmanager"}, {u"status"_s, u"hired"}}));
    if (!manager.isRecord())
        return amount;
    const Value publicity =
        firstRow(u"club_building_upgrades"_s, Value::record({{u"building_upgrades_id"_s, Publicity}}));
    const int efficiency =
        manager[u"v_efficiency"_s].toInt() + (publicity[u"v_is_valid"_s].toBool() ? PublicityEfficiency : 0);
    // The client reckons the same. An efficiency of 10,000, the best without the upgrade, brings 70 per cent more.
    return amount + std::round(amount * efficiency * 7.0 / 100'000);
}

void Sponsors::beginDay()
{
    // Without a contract this is 0.
    _purse.book(income(u"inc_base"_s), {u"sponsor"_s});
    const Value contract = this->contract();
    // The contract may end at any hour of its last day. The news say that this day is tomorrow.
    if (contract.isRecord() &&
        days::numberOf(contract[u"contract_end"_s].toNumber()) == days::numberOf(_host.time()) + 1)
        tellNews(u"sponsor_ending"_s, contract);
}

void Sponsors::tellNews(const QString& name, const Value& contract) const
{
    _news.tell(newsOf({.name = name,
                       .category = u"club"_s,
                       .icon = u"MENU__AB_SPONSOR"_s,
                       .place = u"club_sponsors"_s,
                       .label = u"sponsors_caps"_s},
                      Value::record({{u"sponsor"_s, contract[u"v_sponsor_name"_s]}})));
}

double Sponsors::bonusFor(const Value& match) const
{
    const QString type = match[u"match_type"_s].toText();
    return type == u"league" || type == u"cup" ? income(u"inc_%1_victory"_s.arg(type)) : 0;
}

void Sponsors::payForVictory(const Value& match)
{
    if (const double bonus = bonusFor(match); bonus > 0)
        _purse.book(bonus, {u"sponsor"_s});
}

void Sponsors::acceptOffer(const Call& call, Answer& answer)
{
    Value offer = _host.rows.byId(u"sponsor_club"_s, call.rowId());
    if (contract().isRecord() || offer[u"status"_s].toText() != u"offer")
        return answer.refuse(u"text_error_general"_s);
    const double now = std::floor(_host.time());
    offer.set(u"status"_s, u"contract");
    offer.set(u"contract_start"_s, now);
    offer.set(u"contract_end"_s, now + offer[u"duration"_s].toNumber() * days::Day);
    offer.set(u"v_can_be_chanceled"_s, true);
    answer.add(u"sponsor_club"_s, offer);
    answer.notify(u"club"_s, setShirtSponsor(offer));
}

Value Sponsors::setShirtSponsor(const Value& sponsor) const
{
    Value club = _host.rows.row(u"club.own"_s);
    const QString logo = sponsor[u"v_pic_logo"_s].toText();
    club.set(u"sponsor_id"_s, sponsor[u"sponsor_id"_s].toUInt());
    club.set(u"v_sponsor_logo_pic_url"_s, logo);
    club.set(u"pic_sponsor_logo"_s, logo.section(u'/', -1));
    return club;
}

void Sponsors::exchangeOffers(const Call& call, Answer& answer)
{
    const bool isContract = call.action == u"chancel_contract";
    const Value chosen = _host.rows.byId(u"sponsor_club"_s, call.rowId());
    if (chosen[u"status"_s].toText() != (isContract ? u"contract"_s : u"offer"_s) ||
        (isContract && !chosen[u"v_can_be_chanceled"_s].toBool()))
        return answer.refuse(u"text_error_general"_s);
    for (const Value& offer : renewOffers())
        answer.add(u"sponsor_club"_s, offer);
}

QList<Value> Sponsors::renewOffers()
{
    QList<Value> offers;
    // Adds 23 since other features count from 1, too: with the same seed their dice would fall alike.
    MixedDice dice{quint32(++_renewals) + 23};
    QList<Value> sponsors = _host.rows.table(u"sponsor"_s);
    const QList<Value> oldOffers = _host.rows.table(u"sponsor_club"_s);
    // Each of the terms is offered by a different sponsor, who pays a little less or more.
    for (const Value& terms : _host.rows.table(u"sponsor_terms"_s)) {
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
        const double now = std::floor(_host.time());
        offer.set(u"stamp"_s, now);
        offer.set(u"offer_valid_until"_s, now + 4 * days::Day);
        offers.append(_host.rows.add(u"sponsor_club"_s, offer));
    }
    // The old offers go only now, so that no new one gets the id of an old one.
    for (const Value& old : oldOffers)
        _host.rows.remove(u"sponsor_club"_s, old);
    // Nobody's name is on the shirts until the player accepts an offer.
    _host.gateway.push(u"club"_s, setShirtSponsor({}));
    return offers;
}
