#include "gamehost/world/MatchCourse.h"

#include "gamehost/world/Dice.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int Half = 45;
constexpr int Break = 15;

Moment momentAt(const QString& type, int minute, int side = 0, int place = 0)
{
    const int played = minute >= Half ? minute + Break : minute;
    return {type, minute + 1.0, played * 60 + 20, side, place};
}

quint32 seedOf(const Value& match) { return match[u"match_id"_s].toUInt() * 31 + 7; }

} // namespace

Goals resultOf(const Value& match)
{
    if (match[u"played"_s].toBool())
        return {match[u"goals_1"_s].toInt(), match[u"goals_2"_s].toInt()};
    Dice dice(seedOf(match));
    const double edge = match[u"v_strength11_club1"_s].toNumber() - match[u"v_strength11_club2"_s].toNumber();
    const int homeChance = int(std::clamp(17 + edge * 0.8, 4.0, 40.0));
    const int awayChance = int(std::clamp(13 - edge * 0.8, 4.0, 40.0));
    Goals goals;
    for (int chance = 0; chance < 10; ++chance) {
        goals.home += dice.happens(homeChance);
        goals.away += dice.happens(awayChance);
    }
    if (match[u"host_needs_winner"_s].toBool() && goals.home == goals.away)
        ++(dice.happens(50) ? goals.home : goals.away);
    return goals;
}

QList<Moment> momentsOf(const Value& match)
{
    const Goals goals = resultOf(match);
    Dice dice(seedOf(match) + 1);
    constexpr int Defenders = 2;
    constexpr int Midfield = 6;
    constexpr int Last = 11;
    QList<Moment> moments;
    const auto add = [&](const QString& type, int side, int firstPlace) {
        moments.append(momentAt(type, dice.roll(2, 88), side, dice.roll(firstPlace, Last)));
    };
    for (int goal = 0; goal < goals.home; ++goal)
        add(u"goal"_s, 1, Midfield);
    for (int goal = 0; goal < goals.away; ++goal)
        add(u"goal"_s, 2, Midfield);
    for (int chance = 0; chance < 16; ++chance)
        add(u"chance"_s, dice.roll(1, 2), Midfield);
    for (int card = dice.roll(1, 4); card > 0; --card)
        add(u"ycard"_s, dice.roll(1, 2), Defenders);
    // Each side changes one of its starters; he who comes in sat on the bench.
    for (const int side : {1, 2}) {
        const int minute = dice.roll(58, 80);
        moments.append(momentAt(u"exchange"_s, minute, side, Midfield + side));
        moments.append(momentAt(u"incoming"_s, minute, side, Last + 2 + side));
    }
    constexpr int Minute = 60;
    moments.append({u"kickoff1"_s, 1, 0});
    moments.append({u"inj_1st_half"_s, Half, Half * Minute});
    moments.append({u"halftime"_s, Half + 0.1, (Half + 1) * Minute});
    moments.append({u"info"_s, Half + 0.1, (Half + 2) * Minute});
    moments.append({u"kickoff2"_s, Half + 1, (Half + Break) * Minute});
    moments.append({u"inj_2nd_half"_s, 2 * Half, (2 * Half + Break) * Minute});
    moments.append({u"end"_s, 2 * Half + 0.1, MatchSeconds});
    std::stable_sort(moments.begin(), moments.end(),
                     [](const Moment& a, const Moment& b) { return a.seconds < b.seconds; });
    return moments;
}

Goals goalsAt(const Value& match, double seconds)
{
    Goals goals;
    for (const Moment& moment : momentsOf(match)) {
        if (moment.type == u"goal" && moment.seconds <= seconds)
            ++(moment.side == 1 ? goals.home : goals.away);
    }
    return goals;
}

Value figuresOf(const Value& match)
{
    Dice dice(seedOf(match) + 2);
    Value figures = Value::record({{u"stat_posession"_s, dice.roll(42, 58)}, {u"stat_ha"_s, 50}});
    const auto [home, away] = resultOf(match);
    for (const int side : {1, 2}) {
        const auto set = [&](const QString& name, int from, int to) {
            figures.set(u"stat_%1_%2"_s.arg(name).arg(side), dice.roll(from, to));
        };
        set(u"shots"_s, 5 + (side == 1 ? home : away), 17);
        set(u"pass"_s, 62, 88);
        set(u"tack"_s, 38, 62);
        set(u"corner"_s, 1, 9);
        set(u"penalty"_s, 0, 0);
        set(u"freekick"_s, 8, 18);
        set(u"fouls"_s, 7, 17);
        set(u"offside"_s, 0, 6);
    }
    for (int quadrant = 1; quadrant <= 9; ++quadrant)
        figures.set(u"spqr_"_s + QString::number(quadrant), dice.roll(40, 62));
    return figures;
}
