#include "gamehost/world/Contracts.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/News.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/TransferHistory.h"

#include <algorithm>

namespace {

// How many days before a contract ends the manager is told.
constexpr int NoticeDays = 7;
// How many days a footballer makes no offers after signing.
constexpr int QuietDays = 7;

} // namespace

void Contracts::beginDay()
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const Value weeks = _host.rows.row(u"v_config_player"_s)[u"long_contract_duration"_s];
    for (const Value& player : _squads.of(own))
        checkContract(player);
    // Footballers of other clubs never leave: their managers always sign them again.
    for (Value player : _host.rows.table(u"player"_s)) {
        if (!looselyEqual(player[u"club_id"_s], own) && player[u"v_contract_end"_s].toNumber() <= _host.time())
            signContract(player, _host.time(), weeks, player[u"wage"_s]);
    }
}

void Contracts::checkContract(Value player)
{
    const double now = _host.time(), left = player[u"v_contract_end"_s].toNumber() - now;
    if (left <= 0)
        return end(player);
    // A borrowed footballer signs no further contract.
    if (isBorrowed(player))
        return;
    const bool hasJustSigned = player[u"contract_stamp"_s].toNumber() + QuietDays * days::Day > now;
    if (!hasJustSigned && makeOffers(player))
        _host.gateway.push(u"player"_s, player);
    const bool isNoticeDay = left > (NoticeDays - 1) * days::Day && left <= NoticeDays * days::Day;
    if (isNoticeDay)
        _news.tell(newsOf({.name = u"contract_ending"_s,
                           .category = u"team"_s,
                           .icon = u"MENU__AB_SQUAD"_s,
                           .place = u"team_player"_s,
                           .label = u"squad_caps"_s},
                          Value::record({{u"player"_s, nameOf(player)}, {u"date"_s, player[u"v_contract_end"_s]}})));
}

void Contracts::makeAllOffers()
{
    for (const Value& player : _squads.of(_host.rows.row(u"club.own"_s)[u"club_id"_s]))
        makeOffers(player);
}

bool Contracts::makeOffers(Value player) const
{
    const Value rules = _host.rows.row(u"v_config_player"_s);
    QList<Value> lengths = rules[u"contract_durations"_s].items();
    lengths.append(rules[u"long_contract_duration"_s]);
    const auto isValid = [](const Value& offer) { return offer[u"isOfferValid"_s].toBool(); };
    const Value known = player[u"v_contracts"_s];
    // The offers keep their wages while one of them is valid.
    const Value offers =
        std::ranges::any_of(known.items(), isValid) ? known : Squads::contractOffers(player[u"strength"_s].toNumber());
    bool hasChanged = false;
    for (qsizetype index = 0; index < std::min(offers.size(), lengths.size()); ++index) {
        const double end = _host.time() + lengths[index].toInt() * days::Week;
        const bool wasValid = isValid(known.at(index));
        const bool isLonger = end > player[u"v_contract_end"_s].toNumber();
        hasChanged |= isLonger != wasValid;
        offers.at(index).set(u"isOfferValid"_s, isLonger);
    }
    player.set(u"v_contracts"_s, offers);
    return hasChanged;
}

void Contracts::end(Value player)
{
    const Value formerClub = player[u"club_id"_s];
    // A club that could not play without the footballer signs him again.
    const bool stays = !isBorrowed(player) && !_squads.canSpare(player);
    if (stays) {
        signContract(player, _host.time(), _host.rows.row(u"v_config_player"_s)[u"contract_durations"_s].at(0),
                     player[u"wage"_s]);
    } else {
        _squads.leaveClub(player);
        noteTransfer(_host.rows, {.player = player, .seller = formerClub, .price = 0, .stamp = _host.time()});
    }
    _host.gateway.push(u"player"_s, player);
    // If he has left, this is his new club, which the news name.
    const Value club = _host.rows.byId(u"club"_s, player[u"club_id"_s]);
    _news.tell(newsOf({.name = stays ? u"contract_short"_s : u"contract_over"_s,
                       .category = u"team"_s,
                       .icon = u"MENU__AB_SQUAD"_s,
                       .place = u"team_player"_s,
                       .label = u"squad_caps"_s},
                      Value::record({{u"player"_s, nameOf(player)}, {u"club"_s, club[u"name"_s]}})));
}

void signContract(Value player, double now, const Value& weeks, const Value& wage)
{
    player.set(u"contract_duration"_s, weeks);
    player.set(u"contract_stamp"_s, std::floor(now));
    // Contracts end at midnight, as the client counts their days.
    player.set(u"v_contract_end"_s, days::startOf(now) + weeks.toInt() * days::Week);
    player.set(u"wage"_s, wage);
    for (Value offer : player[u"v_contracts"_s].items())
        offer.set(u"isOfferValid"_s, false);
}

bool isBorrowed(const Value& player) { return player[u"player_type"_s].toText().endsWith(u"loan"); }
