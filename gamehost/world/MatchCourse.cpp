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
// How many minutes a half takes, the break after the first one, and that before extra time.
constexpr int Half = 45, Break = 15, Warmup = 5;
// When the parts of a match begin or end, in seconds since the kick-off. These run on in the breaks.
constexpr int RegularEnd = (2 * Half + Break) * Minute;
constexpr int OvertimeStart = RegularEnd + Warmup * Minute;
constexpr int OvertimeEnd = OvertimeStart + 30 * Minute;

// The first and the last minute in which something may happen.
constexpr int FirstMinute = 2, LastMinute = 2 * Half;
// The first minute in which cards change something. They may be played until the end of the break, and the client knows
// the next few minutes ahead.
constexpr int FirstOfCards = Half + 5;

// Places in a line-up.
constexpr int FirstDefender = 2, FirstMidfielder = 6, FirstStriker = 10, LastStarter = 11;

// Returns when a minute of the match begins, in seconds since the kick-off.
int secondsAt(int minute)
{
    const int breaks = (minute >= Half ? Break : 0) + (minute >= 2 * Half ? Warmup : 0);
    return (minute + breaks) * Minute;
}

// Gives each moment a third of a minute to itself, in which it can be told. Thirds are counted from the kick-off.
class Timetable {
public:
    // Draws a moment from the minute `from` until the minute `to` begins.
    Moment draw(Dice& dice, const QString& type, int from, int to, int side, int place)
    {
        int third;
        do
            third = dice.roll(from * Thirds, to * Thirds - 1);
        while (_taken.contains(third));
        return at(third, type, side, place);
    }
    // Puts a moment into the first free third after another one.
    Moment after(const Moment& moment, const QString& type, int side, int place)
    {
        int third = thirdOf(moment) + 1;
        while (_taken.contains(third))
            ++third;
        return at(third, type, side, place);
    }

private:
    static constexpr int Thirds = 3;
    static constexpr int Length = Minute / Thirds;

    static int thirdOf(const Moment& moment)
    {
        // The playtime counts minutes from 1, and the thirds count from 0.
        return (int(moment.playtime) - 1) * Thirds + moment.seconds % Minute / Length;
    }
    Moment at(int third, const QString& type, int side, int place)
    {
        _taken.insert(third);
        const int minute = third / Thirds;
        // A moment comes two seconds after its third has begun.
        return {type, minute + 1.0, secondsAt(minute) + third % Thirds * Length + 2, side, place};
    }

    // The first third of each part of the match is taken by its kick-off.
    QSet<int> _taken{0, Half* Thirds, 2 * Half* Thirds};
};

// Whether the shot went in, by side and round.
using Shots = std::array<std::array<bool, ShootOutRounds>, 2>;

// What the cards of both sides change after the break.
struct CardEffects {
    Goals added;
    Goals prevented;
    // The seconds of the goals that do not come.
    QSet<int> preventedAt;
};

// The goals of a match.
struct Course {
    // The goals of the 90 minutes if nobody plays a card.
    Goals planned;
    CardEffects cards;
    // The goals of the 90 minutes with what the cards change.
    Goals regular;
    bool hasOvertime = false;
    Goals overtime;
    Shots shots = {};
    Goals shootOut;
};

// Returns the shots of a shoot-out, in which nobody knows before the last one who wins.
Shots shootOut(Dice& dice)
{
    Shots shots;
    const auto isDecidedByLast = [&shots] {
        const auto home = std::ranges::count(shots[0], true);
        const auto awayBeforeLast = std::count(shots[1].begin(), shots[1].end() - 1, true);
        const bool isLastIn = shots[1].back();
        return isLastIn ? home == awayBeforeLast : home == awayBeforeLast + 1;
    };
    do {
        for (auto& side : shots)
            std::ranges::generate(side, [&dice] { return dice.happens(75); });
    } while (!isDecidedByLast());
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
    Moment restart = times.after(goal, u"chance"_s, rivalOf(goal.side), FirstStriker);
    restart.story = u"restart"_s;
    constexpr int ShortestBreak = Warmup * Minute;
    const bool isBehindBreak = restart.seconds >= goal.seconds + ShortestBreak;
    if (!isBehindBreak)
        moments.append(restart);
}

void addGoals(QList<Moment>& moments, const Goals& goals, int from, Dice& dice, Timetable& times)
{
    for (const auto& [side, count] : {std::pair(1, goals.home), std::pair(2, goals.away)}) {
        for (int goal = 0; goal < count; ++goal)
            addGoal(moments,
                    times.draw(dice, u"goal"_s, from, LastMinute, side, dice.roll(FirstMidfielder, LastStarter)),
                    times);
    }
}

// Returns by how many percent a side with such a lead in strength scores more often from each of its chances.
double extraPercent(double lead) { return lead * 0.8; }

// Returns the extraPercent() of the lead that a side's card brings it in "attack" or "defence".
double extraPercentByCard(const Value& match, const QString& part, int side)
{
    return extraPercent(strengthOf(match, part, side) * match[cardColumn(part, side)].toInt() / 100.0);
}

bool hasCard(const Value& match)
{
    return std::ranges::any_of(std::array{1, 2}, [&](int side) {
        return match.has(cardColumn(u"attack"_s, side)) || match.has(cardColumn(u"defence"_s, side));
    });
}

CardEffects cardEffectsOf(const Value& match, const Goals& planned)
{
    // The chances of the second half, and by how many percent each of them is a goal.
    constexpr int Chances = 5, UsualPercent = 15;
    // momentsOf() begins with the same dice and the same goals, so they come at the same time.
    MixedDice dice(seedOf(match) + 1);
    Timetable times;
    QList<Moment> moments;
    addGoals(moments, planned, FirstMinute, dice, times);
    CardEffects cards;
    MixedDice luck(seedOf(match) + 6);
    for (const Moment& moment : moments) {
        if (moment.type != u"goal" || moment.playtime <= FirstOfCards)
            continue;
        // A card that takes 3 percent off the usual 15 prevents a fifth of the goals.
        const double shareLess = extraPercentByCard(match, u"defence"_s, rivalOf(moment.side)) / UsualPercent;
        if (!luck.happens(100 * shareLess))
            continue;
        cards.preventedAt.insert(moment.seconds);
        ++(moment.side == 1 ? cards.prevented.home : cards.prevented.away);
    }
    for (int chance = 0; chance < Chances; ++chance) {
        cards.added.home += luck.happens(extraPercentByCard(match, u"attack"_s, 1));
        cards.added.away += luck.happens(extraPercentByCard(match, u"attack"_s, 2));
    }
    return cards;
}

// Turns the goals that the cards prevent into chances, and adds those that they bring.
void playCards(QList<Moment>& moments, const Value& match, const CardEffects& cards, Timetable& times)
{
    for (qsizetype index = 0; index < moments.size(); ++index) {
        if (moments[index].type != u"goal" || !cards.preventedAt.contains(moments[index].seconds))
            continue;
        moments[index].type = u"chance"_s;
        if (index + 1 < moments.size() && moments[index + 1].story == u"restart")
            moments.removeAt(index + 1);
    }
    MixedDice dice(seedOf(match) + 7);
    addGoals(moments, cards.added, FirstOfCards, dice, times);
}

// Returns the goals that both sides make of ten chances each.
Goals drawGoals(const Value& match, Dice& dice)
{
    const auto chanceOf = [&](int side, int atEvenStrength) {
        const double lead = strengthOf(match, u"attack"_s, side) - strengthOf(match, u"defence"_s, rivalOf(side));
        return std::clamp(atEvenStrength + extraPercent(lead), 4.0, 40.0);
    };
    // The home side scores more often.
    const double homeChance = chanceOf(1, 17), awayChance = chanceOf(2, 13);
    Goals goals;
    for (int chance = 0; chance < 10; ++chance) {
        goals.home += dice.happens(homeChance);
        goals.away += dice.happens(awayChance);
    }
    return goals;
}

// Lets the match go on after a draw. In extra time one side scores, or nobody does and there may be a shoot-out.
void playOn(Course& course, bool needsWinner, Dice& dice)
{
    course.hasOvertime = true;
    if (dice.happens(50)) {
        ++(dice.happens(50) ? course.overtime.home : course.overtime.away);
        return;
    }
    if (!needsWinner)
        return;
    course.shots = shootOut(dice);
    course.shootOut = {int(std::ranges::count(course.shots[0], true)), int(std::ranges::count(course.shots[1], true))};
}

Course courseOf(const Value& match)
{
    Course course;
    // A result in the match's row stands. But after extra time or with a card all is drawn again, since the row does
    // not tell which goals came in the 90 minutes, or by a card.
    if (match[u"played"_s].toBool() && match[u"result_type"_s].toText() == u"regular" && !hasCard(match)) {
        course.planned = course.regular = {match[u"goals_1"_s].toInt(), match[u"goals_2"_s].toInt()};
        return course;
    }
    MixedDice dice(seedOf(match));
    course.planned = drawGoals(match, dice);
    if (hasCard(match))
        course.cards = cardEffectsOf(match, course.planned);
    course.regular = {course.planned.home + course.cards.added.home - course.cards.prevented.home,
                      course.planned.away + course.cards.added.away - course.cards.prevented.away};
    const bool needsWinner = match[u"host_needs_winner"_s].toBool();
    if ((needsWinner || match[u"host_has_overtime"_s].toBool()) && course.regular.home == course.regular.away)
        playOn(course, needsWinner, dice);
    return course;
}

QString endingOf(const Course& course)
{
    return course.shootOut.home + course.shootOut.away > 0 ? u"penalty"_s
           : course.hasOvertime                            ? u"overtime"_s
                                                           : u"regular"_s;
}

int lengthOf(const QString& ending)
{
    return ending == u"regular"    ? RegularEnd + Minute
           : ending == u"overtime" ? OvertimeEnd + Minute
                                   : OvertimeEnd + (ShootOutRounds + 1) * Minute;
}

// Returns the place of who takes that side's "penalty", "freekick" or "corner".
int takerOf(const Value& match, const QString& role, int side)
{
    // Nobody is named by the clubs of real leagues.
    const int place = match[takerColumn(role, side)].toInt();
    return place > 0 ? place : FirstStriker;
}

// Makes one chance in four an attack without a shot, and one in four a free kick or a corner.
void addSetPieces(QList<Moment>& moments, const Value& match)
{
    int chances = 0;
    for (Moment& moment : moments) {
        if (moment.type != u"chance" || !moment.story.isEmpty() || ++chances % 2 != 0)
            continue;
        // A side that has played the card for free kicks is stopped by a foul instead.
        const bool isFouled = moment.playtime > FirstOfCards && match[cardColumn(u"freekicks"_s, moment.side)].toBool();
        if (chances % 4 != 0 && !isFouled) {
            moment.story = u"attack"_s;
            continue;
        }
        moment.story = chances % 8 == 0 ? u"corner"_s : u"freekick"_s;
        moment.place = takerOf(match, moment.story, moment.side);
    }
}

// Returns who shoots for that side in a round of the shoot-out: first the one who takes its penalties, then the others
// from the front.
int shooterOf(const Value& match, int side, int round)
{
    const int first = takerOf(match, u"penalty"_s, side);
    if (round == 0)
        return first;
    const int next = LastStarter + 1 - round;
    return next > first ? next : next - 1;
}

// Adds the penalty shoot-out, in which both sides shoot once a round, each time by another footballer.
void addShootOut(QList<Moment>& moments, const Value& match, const Shots& shots, int minute)
{
    moments.append({u"penalty_shooting_start"_s, double(minute), OvertimeEnd});
    for (int round = 0; round < ShootOutRounds; ++round) {
        for (const int side : {1, 2}) {
            const bool isIn = shots[std::size_t(side - 1)][std::size_t(round)];
            const int second = side == 1 ? 15 : 45;
            Moment shot{isIn ? u"goal_ps"_s : u"chance"_s, double(minute), OvertimeEnd + round * Minute + second, side,
                        shooterOf(match, side, round)};
            if (!isIn)
                shot.story = u"miss_ps"_s;
            moments.append(shot);
        }
    }
    moments.append({u"penalty_shooting_end"_s, double(minute), OvertimeEnd + ShootOutRounds * Minute});
}

// Adds so many chances, one in every five minutes.
void addChances(QList<Moment>& moments, int from, int count, Dice& dice, Timetable& times)
{
    constexpr int Stretch = 5;
    for (int minute = from; minute < from + count * Stretch; minute += Stretch)
        moments.append(times.draw(dice, u"chance"_s, minute, minute + Stretch, dice.roll(1, 2),
                                  dice.roll(FirstMidfielder, LastStarter)));
}

// Adds the end, and before it extra time and penalties if nobody has won after 90 minutes.
void addEnd(QList<Moment>& moments, const Value& match, const Course& course, Dice& dice, Timetable& times)
{
    const QString ending = endingOf(course);
    if (ending == u"regular")
        return moments.append({u"end"_s, 2 * Half + 0.1, lengthOf(ending)});
    constexpr int EndOfOvertime = 120;
    moments.append({u"end_regular_overtime"_s, 2 * Half + 0.1, RegularEnd + Minute});
    moments.append({u"kickoff3"_s, 2 * Half + 1, OvertimeStart});
    const auto draw = [&](const QString& type, int side, int firstPlace) {
        return times.draw(dice, type, 2 * Half + 1, EndOfOvertime - 1, side, dice.roll(firstPlace, LastStarter));
    };
    if (course.overtime.home + course.overtime.away > 0)
        addGoal(moments, draw(u"goal"_s, course.overtime.home > 0 ? 1 : 2, FirstMidfielder), times);
    addChances(moments, 2 * Half, 6, dice, times);
    moments.append(draw(u"ycard"_s, dice.roll(1, 2), FirstDefender));
    if (ending == u"penalty")
        addShootOut(moments, match, course.shots, EndOfOvertime);
    moments.append({u"end"_s, EndOfOvertime + 0.1, lengthOf(ending)});
}

// Adds a chance wherever the player would have nothing to read for long.
void fillGaps(QList<Moment>& moments, Dice& dice)
{
    constexpr int Longest = 4 * Minute;
    static const QStringList breaks{u"halftime"_s, u"info"_s, u"end_regular_overtime"_s};
    for (qsizetype next = 1; next < moments.size(); ++next) {
        const Moment& before = moments[next - 1];
        if (moments[next].seconds - before.seconds <= Longest || breaks.contains(before.type))
            continue;
        const int minutes = dice.roll(2, 3);
        moments.insert(next,
                       Moment{u"chance"_s, std::floor(before.playtime) + minutes, before.seconds + minutes * Minute,
                              dice.roll(1, 2), dice.roll(FirstMidfielder, LastStarter)});
    }
}

// Nobody acts after he has left the pitch: the one who came for him does it instead, or after a red card a defender.
void followChanges(QList<Moment>& moments)
{
    for (qsizetype change = 0; change < moments.size(); ++change) {
        const Moment leaver = moments[change];
        const bool isReplaced = leaver.type == u"exchange" || leaver.type == u"injury";
        if (!isReplaced && !leaver.type.endsWith(u"rcard"))
            continue;
        const int defender = leaver.place == FirstDefender ? FirstDefender + 1 : FirstDefender;
        const int next = isReplaced ? substituteOf(leaver.side) : defender;
        for (Moment& later : moments | std::views::drop(change + 1)) {
            if (later.side == leaver.side && later.place == leaver.place)
                later.place = next;
        }
    }
}

// Makes the bookings fit together, since each was drawn for itself. A second yellow card ("yrcard") without a first one
// becomes a red card, and a further first one ("ycard") a mere chance.
void sortOutBookings(QList<Moment>& moments)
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

// Adds to each moment the score, the shots and corners, and how many moments with the same story came before it (its
// turn).
void addScores(QList<Moment>& moments)
{
    // The stories that tell of a shot. Those of a shoot-out don't count.
    static const QStringList withShot{u"goal"_s, u"chance"_s, u"freekick"_s};
    QHash<QString, int> turns;
    Goals score;
    std::array<int, 2> shots = {}, corners = {};
    for (Moment& moment : moments) {
        if (moment.story.isEmpty())
            moment.story = moment.type == u"end" && score.home == score.away ? u"draw"_s : moment.type;
        moment.turn = turns[moment.story]++;
        if (moment.type.startsWith(u"goal"))
            ++(moment.side == 1 ? score.home : score.away);
        moment.score = score;
        if (moment.side > 0) {
            shots[std::size_t(moment.side - 1)] += withShot.contains(moment.story);
            corners[std::size_t(moment.side - 1)] += moment.story == u"corner";
        }
        moment.shots = shots;
        moment.corners = corners;
    }
}

// Lets the side replace one of its midfielders, now and then because he is hurt, but not in a one-on-one: there nobody
// risks anything. If nobody can come on, he has a chance instead.
void addSubstitution(QList<Moment>& moments, const Value& match, int side, Dice& luck, Dice& dice, Timetable& times)
{
    const bool canReplace = !match[shortBenchColumn(side)].toBool();
    const bool isRisky = !match[u"match_type"_s].toText().startsWith(u"torvel");
    const QString reason = luck.happens(20) && isRisky ? u"injury"_s : u"exchange"_s;
    const Moment leaver = times.draw(dice, canReplace ? reason : u"chance"_s, 58, 80, side, FirstMidfielder + side);
    moments.append(leaver);
    if (!canReplace)
        return;
    moments.append({u"incoming"_s, leaver.playtime, leaver.seconds + 10, side, substituteOf(side)});
}

// Adds what each match has at the same time: the beginning and the end of its halves.
void addHalves(QList<Moment>& moments)
{
    moments.append({u"kickoff1"_s, 1, 0});
    // "inj" stands for injury time.
    moments.append({u"inj_1st_half"_s, Half, Half * Minute});
    moments.append({u"halftime"_s, Half + 0.1, (Half + 1) * Minute});
    moments.append({u"info"_s, Half + 0.1, (Half + 2) * Minute});
    moments.append({u"kickoff2"_s, Half + 1, (Half + Break) * Minute});
    moments.append({u"inj_2nd_half"_s, 2 * Half, RegularEnd});
}

} // namespace

QString cardColumn(const QString& part, int side) { return u"host_card_%1_%2"_s.arg(part).arg(side); }

QString takerColumn(const QString& role, int side) { return u"host_%1_%2"_s.arg(role).arg(side); }

int substituteOf(int side) { return 13 + side; }

QString shortBenchColumn(int side) { return u"host_short_bench_%1"_s.arg(side); }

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
    MixedDice dice(seedOf(match) + 1);
    Timetable times;
    QList<Moment> moments;
    const auto draw = [&](const QString& type, int side, int firstPlace) {
        return times.draw(dice, type, FirstMinute, LastMinute, side, dice.roll(firstPlace, LastStarter));
    };
    addGoals(moments, course.planned, FirstMinute, dice, times);
    addChances(moments, FirstMinute, 17, dice, times);
    for (int booking = dice.roll(1, 4); booking > 0; --booking)
        moments.append(draw(u"ycard"_s, dice.roll(1, 2), FirstDefender));
    MixedDice luck(seedOf(match) + 3);
    for (const int side : {1, 2})
        addSubstitution(moments, match, side, luck, dice, times);
    if (luck.happens(20))
        moments.append(times.draw(luck, luck.happens(50) ? u"rcard"_s : u"yrcard"_s, 60, LastMinute, luck.roll(1, 2),
                                  FirstDefender));
    // The cards' goals come last into the timetable, so that a card moves no other moment.
    playCards(moments, match, course.cards, times);
    addHalves(moments);
    addEnd(moments, match, course, dice, times);
    std::ranges::stable_sort(moments, {}, &Moment::seconds);
    MixedDice between(seedOf(match) + 5);
    fillGaps(moments, between);
    addSetPieces(moments, match);
    followChanges(moments);
    sortOutBookings(moments);
    addScores(moments);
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
    MixedDice dice(seedOf(match) + 2);
    Value figures = Value::record({{u"stat_posession"_s, dice.roll(42, 58)}, {u"stat_ha"_s, 50}});
    const Moment end = momentsOf(match).last();
    for (const int side : {1, 2}) {
        const auto set = [&](const QString& name, int from, int to) {
            figures.set(u"stat_%1_%2"_s.arg(name).arg(side), dice.roll(from, to));
        };
        figures.set(u"stat_shots_%1"_s.arg(side), end.shots[std::size_t(side - 1)]);
        figures.set(u"stat_corner_%1"_s.arg(side), end.corners[std::size_t(side - 1)]);
        set(u"pass"_s, 62, 88);
        // No match has a penalty, except in a shoot-out.
        set(u"penalty"_s, 0, 0);
        const int byCard = match[cardColumn(u"freekicks"_s, rivalOf(side))].toBool() ? 5 : 0;
        set(u"fouls"_s, 7 + byCard, 17 + byCard);
        // The commentary may have told of one.
        set(u"offside"_s, 1, 6);
    }
    // A duel that one side wins is lost by the other.
    const int duelsWon = dice.roll(38, 62);
    figures.set(u"stat_tack_1"_s, duelsWon);
    figures.set(u"stat_tack_2"_s, 100 - duelsWon);
    // Each foul brings the other side a free kick, unless the referee lets play go on.
    for (const int side : {1, 2})
        figures.set(u"stat_freekick_%1"_s.arg(side),
                    figures[u"stat_fouls_%1"_s.arg(rivalOf(side))].toInt() - dice.roll(1, 3));
    // The home side's share of the play in each of the pitch's nine zones, in percent.
    for (int zone = 1; zone <= 9; ++zone)
        figures.set(u"spqr_"_s + QString::number(zone), dice.roll(40, 62));
    return figures;
}
