#include "gamehost/world/Tournament.h"

namespace {

constexpr int Hour = 3600;
constexpr int Day = 24 * Hour;
constexpr int MatchesADay = 4;
constexpr int Current = 1;

struct Round {
    Literal label;
    Literal type;
    int matches;
    // From today.
    int day;
};
constexpr Round Rounds[] = {{u"label_em_groups", u"preliminary", 8, -2}, {u"label_em_groups", u"preliminary", 8, 1},
                            {u"label_em_groups", u"preliminary", 8, 4},  {u"label_em_last16", u"ko", 8, 8},
                            {u"label_em_quarter", u"ko", 4, 12},         {u"label_em_semi", u"ko", 2, 15},
                            {u"label_em_final", u"final", 1, 19}};

// In four groups of four.
constexpr Literal Teams[] = {u"AT", u"CZ", u"DE", u"DK", u"ES", u"FR", u"GB", u"HR",
                             u"IE", u"IT", u"NL", u"NO", u"PL", u"PT", u"SE", u"TR"};
constexpr int GroupRounds = 3;

// Who plays whom: the first one meets the second, third and fourth, and the other two each other.
std::pair<Literal, Literal> teamsOf(int round, int place)
{
    const int group = place / 2 * 4;
    const int rival = round + 1;
    if (place % 2 == 0)
        return {Teams[group], Teams[group + rival]};
    return {Teams[group + (rival == 1 ? 2 : 1)], Teams[group + (rival == 3 ? 2 : 3)]};
}

} // namespace

Value tournament(double today)
{
    Value schedule = Value::list();
    Value countries = Value::list();
    int id = 0;
    for (int number = 0; number < int(std::size(Rounds)); ++number) {
        const Round& round = Rounds[number];
        Value matches = Value::list();
        for (int place = 0; place < round.matches; ++place) {
            const double kickOff =
                today + (round.day + place / MatchesADay) * Day + (12 + 3 * (place % MatchesADay)) * Hour;
            Value match = Value::record({{u"torvel_1on1_special_cup_match_schedule_id"_s, ++id},
                                         {u"start_stamp"_s, kickOff},
                                         {u"type"_s, round.type},
                                         {u"fav_team"_s, nullptr},
                                         {u"fav_team_correct"_s, nullptr}});
            const bool isOver = number < Current;
            match.set(u"team1_goals"_s, isOver ? Value(place % 3) : Value(nullptr));
            match.set(u"team2_goals"_s, isOver ? Value(1) : Value(nullptr));
            // Who gets further is not known yet.
            if (number < GroupRounds) {
                const auto [team1, team2] = teamsOf(number, place);
                match.set(u"team1"_s, team1);
                match.set(u"team2"_s, team2);
                for (const Literal& team : {team1, team2}) {
                    if (number != Current)
                        continue;
                    countries.append(Value::record({{u"country"_s, team},
                                                    {u"is_available"_s, team != u"IE"},
                                                    {u"torvel_1on1_special_cup_match_schedule_id"_s, id},
                                                    {u"next_match_ts"_s, kickOff}}));
                }
            }
            matches.append(match);
        }
        schedule.append(Value::record({{u"label"_s, round.label}, {u"matches"_s, matches}}));
    }
    return Value::record({{u"schedule"_s, schedule}, {u"schedule_index"_s, Current}, {u"country_list"_s, countries}});
}
