#include "gamehost/world/MatchCourse.h"

#include "gamehost/world/Dice.h"

#include <algorithm>
#include <cmath>
#include <ranges>

namespace {

constexpr int Minute = 60;
constexpr int Half = 45;
constexpr int Break = 15;
constexpr int Warmup = 5;
// On the scale of a match's seconds, which run on in the breaks.
constexpr int RegularEnd = (2 * Half + Break) * Minute;
constexpr int Overtime = RegularEnd + Warmup * Minute;
constexpr int OvertimeEnd = Overtime + 30 * Minute;

// His place on the bench.
int substituteOf(int side) { return 13 + side; }

Moment momentAt(const QString& type, int minute, int side = 0, int place = 0)
{
    const int breaks = (minute >= Half ? Break : 0) + (minute >= 2 * Half ? Warmup : 0);
    return {type, minute + 1.0, (minute + breaks) * Minute + 20, side, place};
}

quint32 seedOf(const Value& match) { return match[u"match_id"_s].toUInt() * 31 + 7; }

// What was shot in each part.
struct Course {
    Goals regular;
    Goals overtime;
    Goals shootOut;
};

Course courseOf(const Value& match)
{
    if (match[u"played"_s].toBool() && match[u"result_type"_s].toText() == u"regular")
        return {{match[u"goals_1"_s].toInt(), match[u"goals_2"_s].toInt()}, {}, {}};
    Dice dice(seedOf(match));
    const double edge = match[u"v_strength11_club1"_s].toNumber() - match[u"v_strength11_club2"_s].toNumber();
    const int homeChance = int(std::clamp(17 + edge * 0.8, 4.0, 40.0));
    const int awayChance = int(std::clamp(13 - edge * 0.8, 4.0, 40.0));
    Course course;
    for (int chance = 0; chance < 10; ++chance) {
        course.regular.home += dice.happens(homeChance);
        course.regular.away += dice.happens(awayChance);
    }
    if (!match[u"host_needs_winner"_s].toBool() || course.regular.home != course.regular.away)
        return course;
    const bool isHome = dice.happens(50);
    if (dice.happens(50)) {
        ++(isHome ? course.overtime.home : course.overtime.away);
    } else {
        const int most = dice.roll(3, ShootOutRounds);
        course.shootOut = {isHome ? most : most - 1, isHome ? most - 1 : most};
    }
    return course;
}

QString endingOf(const Course& course)
{
    return course.shootOut.home + course.shootOut.away > 0   ? u"penalty"_s
           : course.overtime.home + course.overtime.away > 0 ? u"overtime"_s
                                                             : u"regular"_s;
}

int lengthOf(const QString& ending)
{
    return ending == u"regular"    ? RegularEnd + Minute
           : ending == u"overtime" ? OvertimeEnd + Minute
                                   : OvertimeEnd + (ShootOutRounds + 1) * Minute;
}

// The end, and what comes before it when nobody has won after 90 minutes.
void addOvertime(QList<Moment>& moments, const Course& course, Dice& dice)
{
    const QString ending = endingOf(course);
    constexpr int Striker = 10;
    if (ending == u"regular")
        return moments.append({u"end"_s, 2 * Half + 0.1, lengthOf(ending)});
    constexpr int LastMinute = 120;
    moments.append({u"end_regular_overtime"_s, 2 * Half + 0.1, RegularEnd + Minute});
    moments.append({u"kickoff3"_s, 2 * Half + 1, Overtime});
    if (ending == u"overtime")
        moments.append(momentAt(u"goal"_s, dice.roll(92, 117), course.overtime.home > 0 ? 1 : 2, Striker));
    else
        moments.append({u"penalty_shooting_start"_s, LastMinute, OvertimeEnd});
    // Both shoot once a round.
    for (int round = 0; round < ShootOutRounds; ++round) {
        const int time = OvertimeEnd + round * Minute;
        if (round < course.shootOut.home)
            moments.append({u"goal_ps"_s, LastMinute, time + 15, 1, Striker - round});
        if (round < course.shootOut.away)
            moments.append({u"goal_ps"_s, LastMinute, time + 45, 2, Striker - round});
    }
    if (ending == u"penalty")
        moments.append({u"penalty_shooting_end"_s, LastMinute, lengthOf(ending) - 10});
    moments.append({u"end"_s, LastMinute + 0.1, lengthOf(ending)});
}

// Who has left the pitch does nothing more: it is who came for him, or a defender.
void followChanges(QList<Moment>& moments)
{
    constexpr int Defender = 2;
    for (qsizetype change = 0; change < moments.size(); ++change) {
        const Moment leaver = moments[change];
        const bool isReplaced = leaver.type == u"exchange" || leaver.type == u"injury";
        if (!isReplaced && !leaver.type.endsWith(u"rcard"))
            continue;
        const int next = isReplaced ? substituteOf(leaver.side) : leaver.place == Defender ? Defender + 1 : Defender;
        for (Moment& later : moments | std::views::drop(change + 1)) {
            if (later.side == leaver.side && later.place == leaver.place)
                later.place = next;
        }
    }
}

} // namespace

Goals resultOf(const Value& match)
{
    const Course course = courseOf(match);
    return {course.regular.home + course.overtime.home + course.shootOut.home,
            course.regular.away + course.overtime.away + course.shootOut.away};
}

QString endingOf(const Value& match) { return endingOf(courseOf(match)); }

int lengthOf(const Value& match) { return lengthOf(endingOf(match)); }

QList<Moment> momentsOf(const Value& match)
{
    const Course course = courseOf(match);
    Dice dice(seedOf(match) + 1);
    constexpr int Defenders = 2;
    constexpr int Midfield = 6;
    constexpr int Last = 11;
    QList<Moment> moments;
    const auto add = [&](const QString& type, int side, int firstPlace) {
        moments.append(momentAt(type, dice.roll(2, 88), side, dice.roll(firstPlace, Last)));
    };
    for (int goal = 0; goal < course.regular.home; ++goal)
        add(u"goal"_s, 1, Midfield);
    for (int goal = 0; goal < course.regular.away; ++goal)
        add(u"goal"_s, 2, Midfield);
    for (int chance = 0; chance < 16; ++chance)
        add(u"chance"_s, dice.roll(1, 2), Midfield);
    for (int card = dice.roll(1, 4); card > 0; --card)
        add(u"ycard"_s, dice.roll(1, 2), Defenders);
    // Each side changes one of its starters, some because they are hurt; he who comes in sat on the bench.
    Dice luck(seedOf(match) + 3);
    for (const int side : {1, 2}) {
        const int minute = dice.roll(58, 80);
        moments.append(momentAt(luck.happens(20) ? u"injury"_s : u"exchange"_s, minute, side, Midfield + side));
        moments.append(momentAt(u"incoming"_s, minute, side, substituteOf(side)));
    }
    if (luck.happens(20))
        moments.append(
            momentAt(luck.happens(50) ? u"rcard"_s : u"yrcard"_s, luck.roll(60, 88), luck.roll(1, 2), Defenders));
    moments.append({u"kickoff1"_s, 1, 0});
    moments.append({u"inj_1st_half"_s, Half, Half * Minute});
    moments.append({u"halftime"_s, Half + 0.1, (Half + 1) * Minute});
    moments.append({u"info"_s, Half + 0.1, (Half + 2) * Minute});
    moments.append({u"kickoff2"_s, Half + 1, (Half + Break) * Minute});
    moments.append({u"inj_2nd_half"_s, 2 * Half, RegularEnd});
    addOvertime(moments, course, dice);
    std::stable_sort(moments.begin(), moments.end(),
                     [](const Moment& a, const Moment& b) { return a.seconds < b.seconds; });
    followChanges(moments);
    return moments;
}

Goals goalsAt(const Value& match, double seconds)
{
    Goals goals;
    for (const Moment& moment : momentsOf(match)) {
        if (moment.type.startsWith(u"goal") && moment.seconds <= seconds)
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
