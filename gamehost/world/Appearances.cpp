#include "gamehost/world/Appearances.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/Suspensions.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int Starters = 11;

void move(Value player, const QString& column, int by, int least, int most)
{
    player.set(column, std::clamp(player[column].toInt() + by, least, most));
}

void countGoal(Value player, const QString& matchType)
{
    for (const QString& period : {u"goals_season"_s, u"goals_career"_s})
        grow(player, period, 1);
    if (matchType == u"league")
        grow(player, u"goals_league"_s, 1);
}

} // namespace

void Appearances::count(const Value& match, int absent)
{
    if (!isWatched(match))
        return;
    const QList<Moment> moments = momentsOf(match);
    for (const int side : {1, 2}) {
        if (side != absent)
            count(match, side, moments);
    }
}

QList<Value> Appearances::scorers(const Value& match, int side) const
{
    const Value lineUp = _lineUps.of(match, match[u"club_%1_id"_s.arg(side)]);
    QList<Value> found;
    for (const Moment& moment : momentsOf(match)) {
        if (moment.side == side && moment.type == u"goal")
            found.append(_ground.rows.byId(u"player"_s, lineUp[u"player%1_id"_s.arg(moment.place)]));
    }
    return found;
}

bool Appearances::isWatched(const Value& match) const
{
    const QString type = match[u"match_type"_s].toText();
    const Value own = _ground.rows.row(u"league.own"_s);
    // Managers who challenge each other risk nothing.
    if (type.startsWith(u"torvel"))
        return false;
    return sideOf(match, own[u"club_id"_s]) > 0 ||
           (type == u"league" && match[u"ccode"_s].toText().toUpper() == own[u"ccode"_s].toText().toUpper() &&
            looselyEqual(match[u"layer"_s], own[u"layer"_s]) && looselyEqual(match[u"division"_s], own[u"division"_s]));
}

void Appearances::count(const Value& match, int side, const QList<Moment>& moments)
{
    const Value club = match[u"club_%1_id"_s.arg(side)];
    const QString type = match[u"match_type"_s].toText();
    const Value lineUp = _lineUps.of(match, club);
    const auto at = [&](int place) { return _ground.rows.byId(u"player"_s, lineUp[u"player%1_id"_s.arg(place)]); };
    // A footballer who was barred has sat this match out.
    for (const Value& player : _squads.of(club)) {
        if (isBarred(player, type))
            serveBan(player, type);
    }
    QList<Value> played;
    for (int place = 1; place <= Starters; ++place)
        played.append(at(place));
    for (const Moment& moment : moments) {
        Value player = moment.side == side ? at(moment.place) : Value();
        if (!player.isRecord())
            continue;
        if (moment.type == u"incoming")
            played.append(player);
        else if (moment.type == u"goal")
            countGoal(player, type);
        else if (moment.type.endsWith(u"card"))
            showCard(player, type, moment.type != u"ycard");
        else if (moment.type == u"injury")
            player.set(u"injury"_s, Dice(match[u"match_id"_s].toUInt()).roll(2, 12));
    }
    const int goals = match[u"goals_%1"_s.arg(side)].toInt() - match[u"goals_%1"_s.arg(3 - side)].toInt();
    const int mood = (goals > 0) - (goals < 0);
    Dice dice(match[u"match_id"_s].toUInt() * 2 + side);
    // A team that makes more effort gets more tired, by three points for each step.
    const int effort = 3 * (lineUp[u"engagement"_s].toInt() / 25 - 2);
    const double kept = match[cardColumn(u"freshness"_s, side)].toNumber() / 100;
    for (Value player : played) {
        if (!player.isRecord())
            continue;
        for (const QString& matches : {u"matches_played"_s, u"matches_played_season"_s})
            grow(player, matches, 1);
        player.set(u"form_tendency"_s, mood);
        move(player, u"prop_form"_s, mood * dice.roll(1, 3), 30, 100);
        const int lost = std::max(0, dice.roll(4, 9) + effort);
        move(player, u"prop_freshness"_s, -int(std::round(lost * (1 - kept))), 30, 100);
        move(player, u"prop_experience"_s, dice.happens(25), 0, 100);
    }
}
