#include "gamehost/world/Tournament.h"

#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"

#include <QHash>

#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr int Hour = 3600, MatchLength = 2 * Hour;
constexpr int MatchesADay = 4;
// The days from the beginning of one tournament to that of the next.
constexpr int Cycle = 28;
// So many days before its beginning, a tournament is announced and takes the place of the last one.
constexpr int Notice = 4;

struct Round {
    Literal label;
    Literal type;
    int matches;
    // The day of the round, counted from the tournament's first one.
    int day;
};
constexpr std::array<Round, 7> Rounds{{{u"label_em_groups", u"preliminary", 8, 0},
                                       {u"label_em_groups", u"preliminary", 8, 3},
                                       {u"label_em_groups", u"preliminary", 8, 6},
                                       {u"label_em_last16", u"ko", 8, 10},
                                       {u"label_em_quarter", u"ko", 4, 14},
                                       {u"label_em_semi", u"ko", 2, 17},
                                       {u"label_em_final", u"final", 1, 21}}};

// The teams, in four groups of four. All of them get into the round of 16, where their places in the groups decide who
// meets whom.
constexpr std::array<Literal, 16> Teams{u"AT", u"CZ", u"DE", u"DK", u"ES", u"FR", u"GB", u"HR",
                                        u"IE", u"IT", u"NL", u"NO", u"PL", u"PT", u"SE", u"TR"};
constexpr int GroupRounds = 3, GroupSize = 4, Groups = 4;

double kickOffOf(const Value& match) { return match[u"start_stamp"_s].toNumber(); }
// Whether it is known who plays the match.
bool isDrawn(const Value& match) { return !match[u"team1"_s].isNone(); }

// Returns who plays whom in a group match. Each group has two matches in a round.
std::pair<Literal, Literal> teamsOf(int round, int place)
{
    static constexpr std::size_t Pairs[GroupRounds][2][2] = {{{0, 1}, {2, 3}}, {{0, 2}, {1, 3}}, {{0, 3}, {1, 2}}};
    const auto first = std::size_t(place / 2 * GroupSize);
    const auto& [home, away] = Pairs[round][place % 2];
    return {Teams[first + home], Teams[first + away]};
}

void play(Value match)
{
    // The result follows from the match's id and its day, so that each tournament has others.
    Dice dice(match[u"torvel_1on1_special_cup_match_schedule_id"_s].toUInt() * 7 +
              quint32(kickOffOf(match) / days::Day));
    int home = dice.roll(0, 3), away = dice.roll(0, 3);
    // Only group matches may end in a draw.
    if (match[u"type"_s].toText() != u"preliminary" && home == away)
        ++(dice.happens(50) ? home : away);
    match.set(u"team1_goals"_s, home);
    match.set(u"team2_goals"_s, away);
}

} // namespace

bool isDecided(const Value& match) { return !match[u"team1_goals"_s].isNone(); }

QString winnerOf(const Value& match)
{
    const int lead = match[u"team1_goals"_s].toInt() - match[u"team2_goals"_s].toInt();
    return lead == 0 ? QString() : match[lead > 0 ? u"team1"_s : u"team2"_s].toText();
}

Tournament::Tournament(double now)
{
    begin(days::startOf(now) - 2 * days::Day);
    moveOn(now);
}

void Tournament::begin(double firstDay)
{
    _firstDay = firstDay;
    Value schedule = Value::list();
    for (int number = 0; number < int(Rounds.size()); ++number) {
        const Round& round = Rounds[std::size_t(number)];
        Value matches = Value::list();
        for (int place = 0; place < round.matches; ++place) {
            // There are four matches a day, every three hours from noon on.
            const int day = round.day + place / MatchesADay, hour = 12 + 3 * (place % MatchesADay);
            // "fav_team" is the winner that the player picks, and "fav_team_correct" whether he was right.
            Value match = Value::record({{u"torvel_1on1_special_cup_match_schedule_id"_s, ++_matchCount},
                                         {u"start_stamp"_s, firstDay + day * days::Day + hour * Hour},
                                         {u"type"_s, round.type},
                                         {u"fav_team"_s, nullptr},
                                         {u"fav_team_correct"_s, nullptr},
                                         {u"team1_goals"_s, nullptr},
                                         {u"team2_goals"_s, nullptr}});
            // Only the group matches have their teams: who gets further is not known yet.
            if (number < GroupRounds) {
                const auto [team1, team2] = teamsOf(number, place);
                match.set(u"team1"_s, team1);
                match.set(u"team2"_s, team2);
            }
            matches.append(match);
        }
        schedule.append(Value::record({{u"label"_s, round.label}, {u"matches"_s, matches}}));
    }
    _row.set(u"schedule"_s, schedule);
}

bool Tournament::moveOn(double now)
{
    if (now < _nextChange)
        return false;
    while (now >= _firstDay + (Cycle - Notice) * days::Day)
        begin(_firstDay + Cycle * days::Day);
    for (int round = 0; round < int(Rounds.size()); ++round) {
        for (const Value& match : matches(round)) {
            if (isDrawn(match) && !isDecided(match) && kickOffOf(match) + MatchLength <= now)
                play(match);
        }
        // Draws the next round within this loop, since its matches may be over by now as well.
        drawNextRound();
    }
    updateTeams(now);
    return true;
}

Value Tournament::match(const Value& id) const
{
    for (int round = 0; round < int(Rounds.size()); ++round) {
        for (const Value& match : matches(round)) {
            if (looselyEqual(match[u"torvel_1on1_special_cup_match_schedule_id"_s], id))
                return match;
        }
    }
    return {};
}

void Tournament::drawNextRound()
{
    // Finds the first round that is not over.
    int round = 0;
    while (round < int(Rounds.size()) && std::ranges::all_of(matches(round), isDecided))
        ++round;
    if (round < GroupRounds || round == int(Rounds.size()) || isDrawn(matches(round).first()))
        return;
    QStringList teams;
    if (round == GroupRounds) {
        teams = teamsAfterGroups();
    } else {
        for (const Value& match : matches(round - 1))
            teams.append(winnerOf(match));
    }
    for (qsizetype place = 0; Value match : matches(round)) {
        match.set(u"team1"_s, teams[place++]);
        match.set(u"team2"_s, teams[place++]);
    }
}

QStringList Tournament::teamsAfterGroups() const
{
    // A point counts as much as a hundred goals, so that goals decide between teams with equal points only.
    constexpr int Point = 100;
    const auto successOf = [](int lead) { return lead + Point * (lead > 0 ? 3 : lead == 0 ? 1 : 0); };
    QHash<QString, int> success;
    for (int round = 0; round < GroupRounds; ++round) {
        for (const Value& match : matches(round)) {
            const int lead = match[u"team1_goals"_s].toInt() - match[u"team2_goals"_s].toInt();
            success[match[u"team1"_s].toText()] += successOf(lead);
            success[match[u"team2"_s].toText()] += successOf(-lead);
        }
    }
    const auto ranked = [&](int group) {
        QStringList four;
        for (int team = 0; team < GroupSize; ++team)
            four.append(Teams[std::size_t(group % Groups * GroupSize + team)].text());
        std::ranges::stable_sort(four, std::greater(), [&](const QString& team) { return success.value(team); });
        return four;
    };
    // The first of a group meets the last of another one, and the second the third.
    QStringList teams;
    for (int group = 0; group < Groups; ++group)
        teams += {ranked(group)[0], ranked(group + 1)[3], ranked(group + 2)[1], ranked(group + 3)[2]};
    return teams;
}

void Tournament::updateTeams(double now)
{
    Value countries = Value::list();
    QStringList listed;
    // The first round that is not over; -1 if all are.
    int current = -1;
    _nextChange = _firstDay + (Cycle - Notice) * days::Day;
    for (int round = 0; round < int(Rounds.size()); ++round) {
        for (const Value& match : matches(round)) {
            if (isDecided(match))
                continue;
            current = current < 0 ? round : current;
            const double kickOff = kickOffOf(match);
            _nextChange = std::min(_nextChange, kickOff > now ? kickOff : kickOff + MatchLength);
            for (const QString& column : {u"team1"_s, u"team2"_s}) {
                const QString team = match[column].toText();
                if (!isDrawn(match) || listed.contains(team))
                    continue;
                listed.append(team);
                countries.append(Value::record({{u"country"_s, team},
                                                {u"is_available"_s, kickOff > now},
                                                {u"torvel_1on1_special_cup_match_schedule_id"_s,
                                                 match[u"torvel_1on1_special_cup_match_schedule_id"_s]},
                                                {u"next_match_ts"_s, kickOff}}));
            }
        }
    }
    _row.set(u"schedule_index"_s, current < 0 ? int(Rounds.size()) - 1 : current);
    _row.set(u"country_list"_s, countries);
}
