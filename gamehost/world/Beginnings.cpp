#include "gamehost/world/Beginnings.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Squads.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace {

// How strong a new club's footballers are, compared with those whom they replace.
constexpr double STRENGTH = 2.0 / 3;
// How strong its rivals in the lowest league are, compared with what they were before.
constexpr double RIVALS = 0.85;

bool contains(const Value& list, const Value& word)
{
    return std::ranges::any_of(list.items(), [&](const Value& each) { return looselyEqual(each, word); });
}

} // namespace

Value Beginnings::newClub(const Rows& rows, const Value& looksNumber)
{
    const Value start = rows.row(u"host_beginner"_s);
    Value club = start[u"club"_s].copyOfMembers();
    const QList<Value>& looks = start[u"looks"_s].items();
    setColumns(club, looks[looksNumber.toInt() % looks.size()]);
    return club;
}

// Each footballer takes over the id of a former one, since other rows name it.
void Beginnings::gatherPeople(const Squads& squads) const
{
    chooseStaff();
    const Value club = _host.rows.row(u"club.own"_s), id = club[u"club_id"_s];
    const double seasonLength = _host.rows.row(u"v_config_game"_s)[u"season_days"_s].toInt() * days::Day;
    // Neighbouring seeds would make the footballers' ages repeat in turn, so each gets any seed.
    std::mt19937 seeds(id.toUInt());
    for (const Value& former : _host.rows.matching(u"player"_s, Value::record({{u"club_id"_s, id}}))) {
        const double strength = std::round(former[u"strength"_s].toNumber() * STRENGTH * 10) / 10;
        Value player = squads.newPlayer(club, former[u"position"_s].toText(), strength,
                                        former[u"trikot_number"_s].toInt(), quint32(seeds()));
        player.set(u"player_id"_s, former[u"player_id"_s].toUInt());
        player.set(u"host_came"_s, std::floor(_host.time()));
        // No contract ends in the first season.
        grow(player, u"v_contract_end"_s, seasonLength);
        _host.rows.remove(u"player"_s, former);
        _host.rows.add(u"player"_s, player);
    }
}

void Beginnings::joinLeague(Leagues& leagues) const
{
    Value own = _host.rows.row(u"league.own"_s);
    const Value countries = _host.rows.row(u"v_config_game"_s)[u"valid_ccodes"_s];
    const Value lowest = Value::record({{u"ccode"_s, own[u"ccode"_s]},
                                        {u"layer"_s, countries[own[u"ccode"_s].toText()][u"max_layer"_s]},
                                        {u"division"_s, 1}});
    for (const Value& id : leagues.clubs(lowest)) {
        Value club = _host.rows.byId(u"club"_s, id);
        for (const QString& strength : {u"strength11"_s, u"strength15"_s, u"strength25"_s})
            club.set(strength, std::round(club[strength].toNumber() * RIVALS));
    }
    // The new club changes places with one of the lowest league. A row of "league" is the place of one club.
    Value other = _host.rows.matching(u"league"_s, lowest).first();
    for (const QString& column : {u"layer"_s, u"division"_s}) {
        other.set(column, own[column]);
        own.set(column, lowest[column]);
    }
}

void Beginnings::beginClub()
{
    const Value start = _host.rows.row(u"host_beginner"_s);
    Value resources = _host.rows.row(u"v_club_resources"_s);
    resources.set(u"matchpoints"_s, start[u"matchpoints"_s]);
    resources.set(u"premiumDaysLeft"_s, 0);
    resources.set(u"stars"_s, _host.manager()[u"coins"_s]);
    resources.set(u"money"_s, 0);
    Value club = _host.rows.row(u"club.own"_s);
    for (const QString& cup : {u"v_cup_round"_s, u"v_cup_status"_s})
        club.set(cup, start[u"club"_s][cup]);
    club.set(u"v_first_season"_s, _host.rows.row(u"v_config_game"_s)[u"season_current"_s]);
    clearPast();
    // The first buildings take so little time that the player sees them grow.
    for (Value kind : _host.rows.matching(u"arena_building"_s, Value::record({{u"level"_s, 1}}))) {
        for (const QString& duration : {u"build_duration"_s, u"v_modBuildDuration"_s})
            kind.set(duration, start[u"build_duration"_s]);
    }
    // The money comes last and as a payment: the cashbook, now empty, begins with it.
    _purse.book(start[u"money"_s].toNumber(), {u"misc"_s});
}

void Beginnings::clearPast() const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const Value start = _host.rows.row(u"host_beginner"_s);
    // Each transfer of the former manager goes from the history of the other club, too.
    for (const Value& transfer : _host.rows.matching(u"transfer_history"_s, Value::record({{u"club_id"_s, own}}))) {
        for (const Value& side :
             _host.rows.matching(u"transfer_history"_s, Value::record({{u"player_id"_s, transfer[u"player_id"_s]}})))
            _host.rows.remove(u"transfer_history"_s, side);
    }
    // The bookings are removed below, but their matches may stay.
    for (const Value& booking : _host.rows.table(u"booked_match"_s)) {
        Value match = booking[u"data_match"_s];
        match.set(u"v_is_booked"_s, false);
    }
    for (const QString& table : _host.rows.tables()) {
        // A new club has such rows too, so they stay.
        if (contains(start[u"with"_s], table))
            continue;
        for (const Value& row : _host.rows.table(table)) {
            // Rows that name no club have the mark "host_own" if they are the player's.
            if (row[u"host_own"_s].toBool() || looselyEqual(row[u"club_id"_s], own))
                _host.rows.remove(table, row);
        }
    }
    // Other rows stay, but get the values that they have at a new club.
    for (const Value::Member& table : start[u"resets"_s].members()) {
        for (const Value& row : _host.rows.table(table.first))
            setColumns(row, table.second);
    }
    // A new club has no premium theme: these are bought with stars.
    for (Value theme : _host.rows.matching(u"arena_theme"_s, Value::record({{u"is_premium"_s, 1}})))
        theme.set(u"v_in_possession"_s, false);
    leaveMatches(own);
}

// Leaves a new club no staff, only a few applicants.
void Beginnings::chooseStaff() const
{
    const Value applicants = _host.rows.row(u"host_beginner"_s)[u"applicants"_s];
    for (Value employee : _host.rows.table(u"employee"_s)) {
        if (contains(applicants, employee[u"v_employee_type"_s]))
            employee.set(u"status"_s, u"applied");
        else
            _host.rows.remove(u"employee"_s, employee);
    }
}

void Beginnings::leaveMatches(const Value& own) const
{
    const Value season = _host.rows.row(u"v_config_game"_s)[u"season_current"_s];
    for (Value match : _host.rows.table(u"match"_s)) {
        const bool isToCome = match[u"gmt_time"_s].toNumber() > _host.time();
        const bool isComingFriendly = isToCome && match[u"match_type"_s].toText() == u"friendly";
        if (!isComingFriendly && !looselyEqual(match[u"season"_s], season)) {
            _host.rows.remove(u"match"_s, match);
            continue;
        }
        // A friendly that was arranged last season is played in this one.
        match.set(u"season"_s, season);
        if (sideOf(match, own) == 0)
            continue;
        // Matches that are over still count for the tables, but the new club's manager does not see them.
        if (!isToCome)
            match.set(LEFT_BY, own);
        // The line-up that the former manager has chosen doesn't count. The row files have one for a home match only,
        // hence the columns of the home side.
        for (const QString& choice :
             {u"formation_base_id1"_s, u"v_formation_id_1"_s, u"v_has_individual_formation"_s}) {
            if (match.has(choice))
                match.set(choice, 0);
        }
    }
}

void Beginnings::arrangeMatch(Leagues& leagues, const Matches& matches) const
{
    // Six times as fast as others, with the line-up open until a minute before the kick-off.
    constexpr int Speed = 6, Deadline = 60;
    constexpr double MinutesLeft = 5;
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    QList<Value> rivals = leagues.clubs(_host.rows.row(u"league.own"_s));
    rivals.removeIf([&](const Value& club) { return looselyEqual(club, own); });
    const Value weakest = *std::ranges::min_element(
        rivals, {}, [&](const Value& club) { return _host.rows.byId(u"club"_s, club)[u"strength11"_s].toNumber(); });
    const Value match = _host.rows.add(
        u"match"_s, Value::record({{u"match_type"_s, u"tutorial-1on1-adhoc"},
                                   {u"club_1_id"_s, own},
                                   {u"club_2_id"_s, weakest},
                                   {u"v_speedup"_s, Speed},
                                   {u"v_formation_deadline"_s, Deadline},
                                   // Marks the match that KickOffs lets the manager win, if he has lined up a team.
                                   {LUCK, 0}}));
    const double minutesAgo = -MinutesLeft;
    matches.kickOff(match, minutesAgo);
}
