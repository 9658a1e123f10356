#include "gamehost/world/OtherClubs.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Contracts.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/TransferHistory.h"

#include <algorithm>

void OtherClubs::beginDay()
{
    // In percent, for each day.
    constexpr double Changes = 6, Trades = 30;
    // What a club's footballers gain or lose at a time.
    constexpr double Step = 0.1;
    const Value own = _host.rows.row(u"club.own"_s);
    MixedDice dice{quint32(days::numberOf(_host.time()))};
    for (const Value& club : _host.rows.table(u"club"_s)) {
        if (!looselyEqual(club, own) && dice.happens(Changes))
            _squads.train(club, dice.happens(50) ? Step : -Step);
    }
    if (dice.happens(Trades))
        trade(dice);
}

void OtherClubs::followChampion()
{
    // How many of the strongest rivals keep up with the champion. All others stay as weak as they are.
    constexpr int Best = 6;
    constexpr int Starters = 11;
    const auto strengthOf = [](const Value& club) { return club[u"strength11"_s].toNumber(); };
    const double champion = strengthOf(_host.rows.row(u"club.own"_s));
    QList<Value> clubs = rivals();
    std::ranges::stable_sort(clubs, std::greater(), strengthOf);
    MixedDice dice{quint32(days::numberOf(_host.time())) + 100'000};
    for (const Value& club : clubs.first(Best)) {
        // Most don't quite catch up, and some overtake him a little.
        const double gain = (champion - strengthOf(club)) * dice.roll(80, 110) / 100;
        if (gain > 0)
            _squads.train(club, gain / Starters);
    }
}

QList<Value> OtherClubs::rivals() const
{
    const Value league = _host.rows.row(u"league.own"_s);
    QList<Value> clubs;
    for (const Value& entry :
         _host.rows.matching(u"league"_s, Value::record({{u"ccode"_s, league[u"ccode"_s]},
                                                         {u"layer"_s, league[u"layer"_s]},
                                                         {u"division"_s, league[u"division"_s]}}))) {
        if (!looselyEqual(entry, league))
            clubs.append(_host.rows.byId(u"club"_s, entry[u"club_id"_s]));
    }
    return clubs;
}

void OtherClubs::trade(Dice& dice)
{
    QList<Value> clubs = rivals();
    const Value first = clubs.takeAt(dice.roll(0, int(clubs.size()) - 1))[u"club_id"_s];
    const Value second = dice.pick(clubs)[u"club_id"_s];
    const Value player = dice.pick(_squads.of(first));
    QList<Value> others = _squads.of(second);
    others.removeIf([&](const Value& other) { return !looselyEqual(other[u"position"_s], player[u"position"_s]); });
    if (others.isEmpty())
        return;
    buy(first, dice.pick(others));
    buy(second, player);
    for (const Value& club : {first, second})
        _squads.tellStrength(_host.rows.byId(u"club"_s, club));
}

void OtherClubs::buy(const Value& club, const Value& player)
{
    const double now = _host.time();
    const Value former = player[u"club_id"_s], price = player[u"v_current_sv"_s];
    _squads.joinClub(player, club);
    signContract(player, now, _host.rows.row(u"v_config_player"_s)[u"contract_durations"_s].items().last(),
                 player[u"wage"_s]);
    noteTransfer(_host.rows, {.player = player, .seller = former, .price = price, .stamp = now});
}
