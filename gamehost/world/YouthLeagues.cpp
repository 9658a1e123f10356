#include "gamehost/world/YouthLeagues.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Standings.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int Hour = 3600;
// So long before the first team the youth plays.
constexpr int Earlier = 4 * Hour;
// The column that tells when the club's youth first met the others.
constexpr Literal BEGIN = u"host_begin";

// Makes up the result and the figures of a match. They follow from its id, and from the goals by which one side's
// strength decides it: more than 0 for the home side.
void play(Value match, double lead)
{
    // Other dice have small ids as their seeds, too. The two numbers make these fall differently.
    Dice dice(match[u"youthmatch_id"_s].toUInt() * 13 + 5);
    int home = dice.roll(0, 4);
    int away = dice.roll(0, 3);
    double whole = 0;
    const double part = std::modf(std::abs(lead), &whole);
    (lead > 0 ? home : away) += int(whole) + dice.happens(100 * part);
    match.set(u"played"_s, 1);
    match.set(u"goals_1"_s, home);
    match.set(u"goals_2"_s, away);
    match.set(u"result"_s, u"%1:%2"_s.arg(home).arg(away));
    match.set(u"v_live_goals"_s, Value::list({home, away}));
    for (const QString& side : {u"1"_s, u"2"_s}) {
        match.set(u"stat_shots_"_s + side, dice.roll(6, 18));
        match.set(u"stat_pass_"_s + side, dice.roll(55, 85));
        match.set(u"stat_corner_"_s + side, dice.roll(1, 8));
        match.set(u"stat_fouls_"_s + side, dice.roll(4, 14));
    }
    match.set(u"stat_tackling"_s, dice.roll(40, 60));
    match.set(u"stat_posession"_s, dice.roll(38, 62));
    for (const QString& side : {u"1"_s, u"2"_s})
        match.set(u"v_formationbonus_"_s + side, dice.roll(0, 12));
}

} // namespace

YouthLeagues::YouthLeagues(const Host& host, Leagues& leagues) : _host(host), _leagues(leagues)
{
    _host.gateway.on(u"getElements youthmatch"_s, this, &YouthLeagues::answerMatches);
    _host.gateway.on(u"getElements league_youth"_s, this, &YouthLeagues::answerTable);
    _host.rows.row(u"v_config_youth"_s).set(BEGIN, std::floor(_host.time()));
}

Value YouthLeagues::leagueOf(const Call& call)
{
    // The call names the country behind the table. The matches have it in small letters.
    const QString country = call.arguments.value(1).toText().toLower();
    return Value::record({{u"ccode"_s, country},
                          {u"layer"_s, call.parameters[u"layer"_s]},
                          {u"division"_s, call.parameters[u"division"_s]}});
}

Value YouthLeagues::leagueOf(const Value& entry)
{
    return Value::record({{u"ccode"_s, entry[u"ccode"_s].toText().toLower()},
                          {u"layer"_s, entry[u"layer"_s]},
                          {u"division"_s, entry[u"division"_s]}});
}

QList<Value> YouthLeagues::matchesUpToNow(const Value& league)
{
    Value season = league.copyOfMembers();
    season.set(u"season"_s, _host.rows.row(u"v_config_game"_s)[u"season_current"_s]);
    if (_host.rows.matching(u"youthmatch"_s, season).isEmpty())
        makeMatches(season);
    const QList<Value> all = _host.rows.matching(u"youthmatch"_s, season);
    for (const Value& match : all) {
        const double end = match[u"gmt_time"_s].toNumber() + 2 * Hour;
        if (match[u"played"_s].toBool())
            continue;
        if (end < _host.time())
            play(match, leadIn(match));
        else if (_nextEnd == 0 || end < _nextEnd)
            _nextEnd = end;
    }
    return all;
}

double YouthLeagues::leadIn(const Value& match) const
{
    constexpr int Starters = 11;
    // The youth of others learns as much as one for which nobody cares, or it would soon lose to that.
    constexpr double FirstStrength = 2.8, LearnedADay = 0.012, Strongest = 5;
    const int side = sideOf(match, _host.rows.row(u"club.own"_s)[u"club_id"_s]);
    if (side == 0)
        return 0;
    const Value rules = _host.rows.row(u"v_config_youth"_s), lineUp = rules[u"youth_formation_preset"_s];
    const Value formation = _host.rows.byId(u"youth_formation_type"_s, lineUp[u"youth_formation_type_id"_s]);
    double sum = 0;
    for (int number = 1; number <= Starters; ++number) {
        const Value player = _host.rows.byId(u"youthplayer"_s, lineUp[u"player%1_id"_s.arg(number)]);
        if (!player.isRecord())
            continue;
        const bool isInPlace =
            player[u"type"_s].toText().toLower() == formation[u"pos%1_slot_type"_s.arg(number)].toText();
        sum += player[u"strength"_s].toNumber() * (isInPlace ? 1 : 0.5);
    }
    const double age = (match[u"gmt_time"_s].toNumber() - rules[BEGIN].toNumber()) / days::Day;
    const double lead = sum / Starters - std::min(FirstStrength + LearnedADay * age, Strongest);
    return side == 1 ? lead : -lead;
}

void YouthLeagues::makeMatches(const Value& season) const
{
    // Sees to it that the first teams have their matches.
    _leagues.clubs(season);
    Value columns = season.copyOfMembers();
    columns.set(u"match_type"_s, u"league");
    for (const Value& match : _host.rows.matching(u"match"_s, columns)) {
        Value youthMatch = season.copyOfMembers();
        youthMatch.set(u"match_type"_s, u"youth");
        youthMatch.set(u"gmt_time"_s, match[u"gmt_time"_s].toNumber() - Earlier);
        youthMatch.set(u"played"_s, 0);
        for (const QString& side : {u"1"_s, u"2"_s}) {
            for (const QString& column : {u"club_%1_id"_s, u"club_%1_name"_s, u"v_club_%1_name_full"_s})
                youthMatch.set(column.arg(side), match[column.arg(side)]);
        }
        _host.rows.add(u"youthmatch"_s, youthMatch);
    }
}

bool YouthLeagues::takeNewResults()
{
    if (_nextEnd == 0 || _nextEnd >= _host.time())
        return false;
    _nextEnd = 0;
    // Plays the own match with the line-up of this day, and not with that of the day on which somebody asks for it.
    matchesOf(_host.rows.row(u"club.own"_s)[u"club_id"_s]);
    return true;
}

QList<Value> YouthLeagues::matchesOf(const Value& clubId)
{
    const Value entry = _host.rows.matching(u"league"_s, Value::record({{u"club_id"_s, clubId}})).value(0);
    QList<Value> matches = matchesUpToNow(leagueOf(entry));
    matches.removeIf([&](const Value& match) { return sideOf(match, clubId) == 0; });
    return matches;
}

Value YouthLeagues::nextMatchOf(const Value& clubId)
{
    Value next = nullptr;
    for (const Value& match : matchesOf(clubId)) {
        const double time = match[u"gmt_time"_s].toNumber();
        if (time > _host.time() && (next.isNone() || time < next[u"gmt_time"_s].toNumber()))
            next = match;
    }
    return next;
}

void YouthLeagues::answerMatches(Call call, Answer& answer)
{
    const Value league = leagueOf(call);
    // Makes the matches, or plays those that are over, before the rows are read.
    matchesUpToNow(league);
    // The rows name the country in small letters, unlike the call.
    call.parameters = call.parameters.copyOfMembers();
    call.parameters.set(u"ccode"_s, league[u"ccode"_s]);
    _host.gateway.getElements(call, answer);
}

void YouthLeagues::answerTable(const Call& call, Answer& answer)
{
    for (const Value& entry : tableOf(leagueOf(call)))
        answer.add(u"league_youth"_s, entry);
}

int YouthLeagues::placeOf(const Value& entry)
{
    const QList<Value> table = tableOf(leagueOf(entry));
    const auto isIt = [&](const Value& youth) { return looselyEqual(youth[u"club_id"_s], entry[u"club_id"_s]); };
    return int(std::ranges::find_if(table, isIt) - table.begin()) + 1;
}

QList<Value> YouthLeagues::tableOf(const Value& league)
{
    QList<Value> played = matchesUpToNow(league);
    played.removeIf([](const Value& match) { return !match[u"played"_s].toBool(); });
    QList<Value> entries;
    for (const Value& club : _leagues.clubs(league)) {
        Value entry = league.copyOfMembers();
        entry.set(u"club_id"_s, club);
        entry.set(u"club_name"_s, _host.rows.byId(u"club"_s, club)[u"name"_s]);
        entry.set(u"v_inactive"_s, 0);
        entries.append(entry);
    }
    return standings(entries, played);
}
