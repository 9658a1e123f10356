#include "gamehost/world/MatchCourse.h"

#include "gamehost/world/Dice.h"

#include <QHash>
#include <QSet>

#include <algorithm>
#include <array>
#include <cmath>
#include <ranges>

namespace {

constexpr int Minute = 60;
constexpr int Half = 45;
constexpr int Break = 15;
constexpr int Warmup = 5;
// The ends of a match's parts, in seconds since the kick-off, which run on in the breaks.
constexpr int RegularEnd = (2 * Half + Break) * Minute;
constexpr int Overtime = RegularEnd + Warmup * Minute;
constexpr int OvertimeEnd = Overtime + 30 * Minute;

// The minutes in which something may happen.
constexpr int First = 2, Close = 2 * Half;
// The first minute in which cards change something. They may be played until the end of the break, and the client is
// told the next minutes ahead.
constexpr int FirstOfCards = Half + 5;

// The first places in a line-up of defenders, midfield and strikers, and the last one of the eleven.
constexpr int Defenders = 2, Midfield = 6, Striker = 10, Last = 11;

// Returns the substitute's place on the bench.
int substituteOf(int side) { return 13 + side; }

int secondsAt(int minute)
{
    const int breaks = (minute >= Half ? Break : 0) + (minute >= 2 * Half ? Warmup : 0);
    return (minute + breaks) * Minute;
}

// Gives each moment a third of a minute to itself, in which it can be told.
class Timetable {
public:
    // Draws a moment between the beginnings of two minutes.
    Moment draw(Dice& dice, const QString& type, int from, int to, int side, int place)
    {
        int third;
        do
            third = dice.roll(from * Thirds, to * Thirds - 1);
        while (_taken.contains(third));
        return at(third, type, side, place);
    }
    // Puts a moment as soon after another one as there is time for it.
    Moment after(const Moment& moment, const QString& type, int side, int place)
    {
        int third = (int(moment.playtime) - 1) * Thirds + moment.seconds % Minute / Length + 1;
        while (_taken.contains(third))
            ++third;
        return at(third, type, side, place);
    }

private:
    static constexpr int Thirds = 3;
    static constexpr int Length = Minute / Thirds;

    Moment at(int third, const QString& type, int side, int place)
    {
        _taken.insert(third);
        const int minute = third / Thirds;
        return {type, minute + 1.0, secondsAt(minute) + third % Thirds * Length + 2, side, place};
    }

    // The first third of each part of the match is taken by its kick-off.
    QSet<int> _taken{0, Half* Thirds, 2 * Half* Thirds};
};

// Whether the shot went in, by side and round.
using Shots = std::array<std::array<bool, ShootOutRounds>, 2>;

// The changes that the cards of both sides bring after the break.
struct CardLuck {
    Goals added;
    Goals prevented;
    // The seconds of the goals that do not come.
    QSet<int> preventedAt;
};

// The goals of each part.
struct Course {
    // The goals that come when nobody plays a card.
    Goals planned;
    CardLuck cards;
    Goals regular;
    Goals overtime;
    Shots shots = {};
    Goals shootOut;
};

// Returns the shots of a shoot-out, in which nobody knows before the last one who wins.
Shots shootOut(Dice& dice)
{
    Shots shots;
    int lead;
    do {
        for (auto& side : shots)
            std::ranges::generate(side, [&dice] { return dice.happens(75); });
        lead = int(std::ranges::count(shots[0], true) - std::count(shots[1].begin(), shots[1].end() - 1, true));
    } while (lead != (shots[1].back() ? 0 : 1));
    return shots;
}

// Returns a club's strength in attack or defence. Before the kick-off it is that of its best eleven.
double strengthOf(const Value& match, const QString& part, int side)
{
    const Value known = match[u"host_%1_%2"_s.arg(part).arg(side)];
    return (known.isNone() ? match[u"v_strength11_club%1"_s.arg(side)] : known).toNumber();
}

// Adds a goal. After it the ball goes back to the middle, unless this part of the match is over.
void addGoal(QList<Moment>& moments, const Moment& goal, Timetable& times)
{
    moments.append(goal);
    Moment restart = times.after(goal, u"chance"_s, 3 - goal.side, Striker);
    restart.story = u"restart"_s;
    if (restart.seconds < goal.seconds + Warmup * Minute)
        moments.append(restart);
}

void addGoals(QList<Moment>& moments, const Goals& goals, int from, Dice& dice, Timetable& times)
{
    for (const auto& [side, count] : {std::pair(1, goals.home), std::pair(2, goals.away)}) {
        for (int goal = 0; goal < count; ++goal)
            addGoal(moments, times.draw(dice, u"goal"_s, from, Close, side, dice.roll(Midfield, Last)), times);
    }
}

// Returns by how many percent a side that is so much stronger scores more often from each of its chances.
double gainOf(double edge) { return edge * 0.8; }

double cardGainOf(const Value& match, const QString& part, int side)
{
    return gainOf(strengthOf(match, part, side) * match[cardColumn(part, side)].toNumber() / 100);
}

bool hasCard(const Value& match)
{
    return std::ranges::any_of(std::array{1, 2}, [&](int side) {
        return match.has(cardColumn(u"attack"_s, side)) || match.has(cardColumn(u"defence"_s, side));
    });
}

CardLuck cardLuckOf(const Value& match, const Goals& planned)
{
    constexpr int Chances = 5, UsualChance = 15;
    MatchDice dice(seedOf(match) + 1), luck(seedOf(match) + 6);
    Timetable times;
    QList<Moment> moments;
    addGoals(moments, planned, First, dice, times);
    CardLuck cards;
    for (const Moment& moment : moments) {
        const double share = cardGainOf(match, u"defence"_s, 3 - moment.side) / UsualChance;
        if (moment.type == u"goal" && moment.playtime > FirstOfCards && luck.happens(int(std::round(100 * share)))) {
            cards.preventedAt.insert(moment.seconds);
            ++(moment.side == 1 ? cards.prevented.home : cards.prevented.away);
        }
    }
    for (int chance = 0; chance < Chances; ++chance) {
        cards.added.home += luck.happens(int(std::round(cardGainOf(match, u"attack"_s, 1))));
        cards.added.away += luck.happens(int(std::round(cardGainOf(match, u"attack"_s, 2))));
    }
    return cards;
}

// Turns the goals that the cards prevent into chances, and adds those that they bring.
void playCards(QList<Moment>& moments, const Value& match, const CardLuck& cards, Timetable& times)
{
    for (qsizetype index = 0; index < moments.size(); ++index) {
        if (moments[index].type != u"goal" || !cards.preventedAt.contains(moments[index].seconds))
            continue;
        moments[index].type = u"chance"_s;
        if (index + 1 < moments.size() && moments[index + 1].story == u"restart")
            moments.removeAt(index + 1);
    }
    MatchDice dice(seedOf(match) + 7);
    addGoals(moments, cards.added, FirstOfCards, dice, times);
}

// Draws ten chances for each side, applies the cards, and adds extra time or a shoot-out if there must be a winner.
Course courseOf(const Value& match)
{
    // A known result in regular time stands. With a card all is drawn again, as before the match: only so is it known
    // which goals the card has changed.
    if (match[u"played"_s].toBool() && match[u"result_type"_s].toText() == u"regular" && !hasCard(match)) {
        const Goals goals{match[u"goals_1"_s].toInt(), match[u"goals_2"_s].toInt()};
        return {goals, {}, goals, {}, {}, {}};
    }
    MatchDice dice(seedOf(match));
    const auto chanceOf = [&](int side, int atEvenStrength) {
        const double edge = strengthOf(match, u"attack"_s, side) - strengthOf(match, u"defence"_s, 3 - side);
        return int(std::clamp(std::round(atEvenStrength + gainOf(edge)), 4.0, 40.0));
    };
    // The home side scores more often.
    const int homeChance = chanceOf(1, 17), awayChance = chanceOf(2, 13);
    Course course;
    for (int chance = 0; chance < 10; ++chance) {
        course.planned.home += dice.happens(homeChance);
        course.planned.away += dice.happens(awayChance);
    }
    if (hasCard(match))
        course.cards = cardLuckOf(match, course.planned);
    course.regular = {course.planned.home + course.cards.added.home - course.cards.prevented.home,
                      course.planned.away + course.cards.added.away - course.cards.prevented.away};
    if (!match[u"host_needs_winner"_s].toBool() || course.regular.home != course.regular.away)
        return course;
    if (dice.happens(50)) {
        ++(dice.happens(50) ? course.overtime.home : course.overtime.away);
    } else {
        course.shots = shootOut(dice);
        course.shootOut = {int(std::ranges::count(course.shots[0], true)),
                           int(std::ranges::count(course.shots[1], true))};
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

// Adds the penalty shoot-out, in which both sides shoot once a round.
void addShootOut(QList<Moment>& moments, const Shots& shots, int minute)
{
    moments.append({u"penalty_shooting_start"_s, double(minute), OvertimeEnd});
    for (int round = 0; round < ShootOutRounds; ++round) {
        for (const int side : {1, 2}) {
            const bool isIn = shots[std::size_t(side - 1)][std::size_t(round)];
            Moment shot{isIn ? u"goal_ps"_s : u"chance"_s, double(minute),
                        OvertimeEnd + round * Minute + side * 30 - 15, side, Striker - round};
            if (!isIn)
                shot.story = u"miss_ps"_s;
            moments.append(shot);
        }
    }
    moments.append({u"penalty_shooting_end"_s, double(minute), OvertimeEnd + ShootOutRounds * Minute});
}

// Adds so many chances, one in each stretch of five minutes.
void addChances(QList<Moment>& moments, int from, int count, Dice& dice, Timetable& times)
{
    constexpr int Stretch = 5;
    for (int minute = from; minute < from + count * Stretch; minute += Stretch)
        moments.append(
            times.draw(dice, u"chance"_s, minute, minute + Stretch, dice.roll(1, 2), dice.roll(Midfield, Last)));
}

// Adds the end, and before it extra time and penalties if nobody has won after 90 minutes.
void addEnd(QList<Moment>& moments, const Course& course, Dice& dice, Timetable& times)
{
    const QString ending = endingOf(course);
    if (ending == u"regular")
        return moments.append({u"end"_s, 2 * Half + 0.1, lengthOf(ending)});
    constexpr int LastMinute = 120;
    moments.append({u"end_regular_overtime"_s, 2 * Half + 0.1, RegularEnd + Minute});
    moments.append({u"kickoff3"_s, 2 * Half + 1, Overtime});
    const auto draw = [&](const QString& type, int side, int firstPlace) {
        return times.draw(dice, type, 2 * Half + 1, LastMinute - 1, side, dice.roll(firstPlace, Last));
    };
    if (ending == u"overtime")
        addGoal(moments, draw(u"goal"_s, course.overtime.home > 0 ? 1 : 2, Midfield), times);
    addChances(moments, 2 * Half, 6, dice, times);
    moments.append(draw(u"ycard"_s, dice.roll(1, 2), Defenders));
    if (ending == u"penalty")
        addShootOut(moments, course.shots, LastMinute);
    moments.append({u"end"_s, LastMinute + 0.1, lengthOf(ending)});
}

// Tells something more where the ball has rolled for long: nobody waits for something to read.
void fillGaps(QList<Moment>& moments, Dice& dice)
{
    constexpr int Longest = 4 * Minute;
    static const QStringList breaks{u"halftime"_s, u"info"_s, u"end_regular_overtime"_s};
    for (qsizetype next = 1; next < moments.size(); ++next) {
        const Moment& before = moments[next - 1];
        if (moments[next].seconds - before.seconds <= Longest || breaks.contains(before.type))
            continue;
        const int minutes = dice.roll(2, 3);
        moments.insert(next, Moment{u"chance"_s, std::floor(before.playtime) + minutes,
                                    before.seconds + minutes * Minute, dice.roll(1, 2), dice.roll(Midfield, Last)});
    }
}

// Gives the acts of a footballer who has left the pitch to the one who came for him, or to a defender.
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

// Leaves a second yellow card only to those who have the first, and they get no third.
void countCards(QList<Moment>& moments)
{
    QSet<std::pair<int, int>> booked;
    for (Moment& moment : moments) {
        const std::pair player(moment.side, moment.place);
        if (moment.type == u"yrcard" && !booked.contains(player))
            moment.type = u"rcard"_s;
        if (moment.type != u"ycard")
            continue;
        if (booked.contains(player))
            moment.type = u"chance"_s;
        booked.insert(player);
    }
}

// Adds to each moment what its telling needs, such as the score.
void countOn(QList<Moment>& moments)
{
    QHash<QString, int> turns;
    Goals score;
    for (Moment& moment : moments) {
        if (moment.story.isEmpty())
            moment.story = moment.type;
        moment.turn = turns[moment.story]++;
        if (moment.type.startsWith(u"goal"))
            ++(moment.side == 1 ? score.home : score.away);
        moment.score = score;
    }
}

} // namespace

QString cardColumn(const QString& part, int side) { return u"host_card_%1_%2"_s.arg(part).arg(side); }

quint32 seedOf(const Value& match)
{
    return match[u"match_id"_s].toUInt() * 31 + match[u"gmt_time"_s].toUInt() + match[LUCK].toUInt() * 1009 + 7;
}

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
    MatchDice dice(seedOf(match) + 1);
    Timetable times;
    QList<Moment> moments;
    const auto draw = [&](const QString& type, int side, int firstPlace) {
        return times.draw(dice, type, First, Close, side, dice.roll(firstPlace, Last));
    };
    addGoals(moments, course.planned, First, dice, times);
    addChances(moments, First, 17, dice, times);
    for (int card = dice.roll(1, 4); card > 0; --card)
        moments.append(draw(u"ycard"_s, dice.roll(1, 2), Defenders));
    // Each side replaces one of its starters, now and then because he is hurt.
    MatchDice luck(seedOf(match) + 3);
    for (const int side : {1, 2}) {
        const Moment leaver =
            times.draw(dice, luck.happens(20) ? u"injury"_s : u"exchange"_s, 58, 80, side, Midfield + side);
        moments.append(leaver);
        moments.append({u"incoming"_s, leaver.playtime, leaver.seconds + 10, side, substituteOf(side)});
    }
    if (luck.happens(20))
        moments.append(
            times.draw(luck, luck.happens(50) ? u"rcard"_s : u"yrcard"_s, 60, Close, luck.roll(1, 2), Defenders));
    // The cards' goals are drawn last, so that a card moves no other moment.
    playCards(moments, match, course.cards, times);
    moments.append({u"kickoff1"_s, 1, 0});
    moments.append({u"inj_1st_half"_s, Half, Half * Minute});
    moments.append({u"halftime"_s, Half + 0.1, (Half + 1) * Minute});
    moments.append({u"info"_s, Half + 0.1, (Half + 2) * Minute});
    moments.append({u"kickoff2"_s, Half + 1, (Half + Break) * Minute});
    moments.append({u"inj_2nd_half"_s, 2 * Half, RegularEnd});
    addEnd(moments, course, dice, times);
    std::ranges::stable_sort(moments, {}, &Moment::seconds);
    MatchDice between(seedOf(match) + 5);
    fillGaps(moments, between);
    followChanges(moments);
    countCards(moments);
    countOn(moments);
    return moments;
}

Goals goalsAt(const Value& match, double seconds)
{
    Goals goals;
    for (const Moment& moment : momentsOf(match)) {
        if (moment.seconds <= seconds)
            goals = moment.score;
    }
    return goals;
}

Value figuresOf(const Value& match)
{
    MatchDice dice(seedOf(match) + 2);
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
