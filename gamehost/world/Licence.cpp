#include "gamehost/world/Licence.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Contracts.h"
#include "gamehost/world/News.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/TransferHistory.h"

#include <algorithm>

namespace {

constexpr Literal WARNING = u"bankrupt_started";

} // namespace

void Licence::beginDay()
{
    constexpr int DaysOfGrace = 30;
    const bool owes = _host.rows.row(u"v_club_resources"_s)[u"money"_s].toNumber() < 0;
    // A new warning takes the place of yesterday's.
    if (_daysInDebt > 0)
        _news.forget(WARNING);
    if (!owes) {
        _daysInDebt = 0;
        return;
    }
    if (_daysInDebt < DaysOfGrace)
        warn(DaysOfGrace - _daysInDebt);
    else
        sellDearest();
    ++_daysInDebt;
}

void Licence::warn(int daysLeft) const
{
    // The text's placeholder for the days is called "30", however many are left.
    _news.tell(newsOf({.name = WARNING, .category = u"bank"_s, .icon = u"MENU__AB_BALANCE"_s, .sticky = UntilDone},
                      Value::record({{u"30"_s, daysLeft}})));
}

void Licence::sellDearest()
{
    QList<Value> squad = _squads.of(_host.rows.row(u"club.own"_s)[u"club_id"_s]);
    squad.removeIf([this](const Value& player) { return isBorrowed(player) || !_squads.canSpare(player); });
    if (squad.isEmpty())
        return;
    const Value player =
        *std::ranges::max_element(squad, {}, [](const Value& other) { return other[u"v_current_sv"_s].toNumber(); });
    _purse.book(_squads.sell(player), {u"player_sold"_s, nameOf(player)});
    _host.gateway.push(u"player"_s, player);
}
