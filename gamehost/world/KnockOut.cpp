#include "gamehost/world/KnockOut.h"

#include "core/config/WireNames.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Matches.h"

#include <algorithm>

namespace {

int placeOf(const Value& match) { return match[u"host_place"_s].toInt(); }

// Returns the club that goes on. No match of a tree ends in a draw, and a bye has the home club only.
Value winnerOf(const Value& match)
{
    const bool hasHomeWon = match[u"v_is_bye"_s].toBool() || match[u"goals_1"_s].toInt() > match[u"goals_2"_s].toInt();
    return match[hasHomeWon ? u"club_1_id"_s : u"club_2_id"_s];
}

} // namespace

void KnockOut::draw(const Value& cup, int round, const QList<Value>& clubs, const Value& kickOff)
{
    const QList<Value> drawn = matchesIn(cup, round), roundBefore = matchesIn(cup, round - 1);
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    for (int place = 0; place < clubs.size() / 2; ++place) {
        if (std::ranges::any_of(drawn, [&](const Value& match) { return placeOf(match) == place; }))
            continue;
        const Value home = clubs[place * 2], away = clubs[place * 2 + 1];
        Value match = Value::record({{u"match_type"_s, _matchType},
                                     {u"v_cup_id"_s, cup},
                                     {u"v_round"_s, round},
                                     {u"host_place"_s, place},
                                     {u"host_needs_winner"_s, true},
                                     {u"layer"_s, 0},
                                     {u"division"_s, 0},
                                     {u"club_1_id"_s, home},
                                     {u"club_2_id"_s, away},
                                     {u"v_lCode1"_s, lcodeOf(home)},
                                     {u"v_lCode2"_s, lcodeOf(away)},
                                     {u"gmt_time"_s, kickOff}});
        // LEFT_BY names a club whose manager came too late for this cup. He sees none of its later rounds either, even
        // if the club goes on. So the match takes the name over from the two whose winners meet in it.
        for (const Value& former : roundBefore.mid(place * 2, 2)) {
            if (former.has(LEFT_BY))
                match.set(LEFT_BY, former[LEFT_BY]);
        }
        const bool isBye = !away.toBool();
        if (isBye) {
            match.set(u"v_is_bye"_s, 1);
            match.set(u"v_endtime"_s, kickOff);
            match.set(u"played"_s, int(kickOff.toNumber() <= _host.time()));
            _host.rows.add(u"match"_s, match);
            continue;
        }
        const Value added = _matches.add(match);
        const bool isOwn = sideOf(added, own) > 0;
        if (isOwn && kickOff.toNumber() > _host.time()) {
            _host.gateway.push(u"match"_s, added);
            _host.gateway.outdate(u"getData"_s, u"matches"_s);
        }
    }
}

QString KnockOut::lcodeOf(const Value& club) const
{
    return u"en_"_s + _host.rows.byId(u"club"_s, club)[u"club_db"_s].toText().toUpper();
}

QList<Value> KnockOut::matchesIn(const Value& cup, int round) const
{
    QList<Value> found = _host.rows.matching(
        u"match"_s, Value::record({{u"match_type"_s, _matchType}, {u"v_cup_id"_s, cup}, {u"v_round"_s, round}}));
    std::sort(found.begin(), found.end(), [](const Value& a, const Value& b) { return placeOf(a) < placeOf(b); });
    return found;
}

QList<Value> KnockOut::winners(const Value& cup, int round) const
{
    QList<Value> found;
    for (const Value& match : matchesIn(cup, round)) {
        if (!match[u"played"_s].toBool())
            return {};
        found.append(winnerOf(match));
    }
    return found;
}

int KnockOut::drawNext(const Value& cup, int round, int lastRound, const Value& kickOffs)
{
    for (; round < lastRound; ++round) {
        const QList<Value> next = winners(cup, round);
        if (next.isEmpty())
            break;
        // Rounds are counted from 1, but their kick-offs from 0.
        draw(cup, round + 1, next, kickOffs.at(round));
    }
    return round;
}

QList<Value> KnockOut::matchesOf(const Value& cup, const Value& club) const
{
    QList<Value> found = _matches.of(club);
    found.removeIf([&](const Value& match) {
        return match[u"match_type"_s].toText() != _matchType || !looselyEqual(match[u"v_cup_id"_s], cup) ||
               !match.has(u"host_place"_s);
    });
    return found;
}

bool KnockOut::isOut(const Value& cup, const Value& club) const
{
    const QList<Value> own = matchesOf(cup, club);
    // A club without matches does not take part.
    if (own.isEmpty())
        return true;
    return own.last()[u"played"_s].toBool() && !looselyEqual(winnerOf(own.last()), club);
}

Value KnockOut::page(const Value& cup, int round, int division, const Value& club, int perPage) const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const QList<Value> all = matchesIn(cup, round);
    // Returns 0 for clubs that don't play in the round.
    const auto divisionOf = [&](const Value& clubId) {
        for (const Value& match : all) {
            if (sideOf(match, clubId) > 0)
                return placeOf(match) / perPage + 1;
        }
        return 0;
    };
    const int divisionOfClub = club.toBool() ? divisionOf(club) : 0;
    division = std::max(1, divisionOfClub > 0 ? divisionOfClub : division);
    const int first = (division - 1) * perPage;
    return Value::record({{wire::TREE_MATCHES, Value::list(all.mid(first, perPage))},
                          {wire::TREE_MATCHES_OF_CLUB, Value::list(matchesOf(cup, own))},
                          {wire::TREE_CUP, cup},
                          {wire::TREE_DIVISION, division},
                          {wire::TREE_ROUND, round},
                          {wire::TREE_IS_OWN, divisionOf(own) == division}});
}

void beginCup(const Rows& rows, Value cup, const QString& idColumn, double later)
{
    // The ids of a season are below those of the next one.
    constexpr int IdsPerSeason = 100;
    grow(cup, idColumn, IdsPerSeason);
    cup.set(u"season"_s, rows.row(u"v_config_game"_s)[u"season_current"_s]);
    cup.set(u"in_round"_s, 1);
    Value days = Value::list();
    for (const Value& day : cup[u"host_days"_s].items())
        days.append(day.toNumber() + later);
    cup.set(u"host_days"_s, days);
}
