#include "gamehost/world/ClubFigures.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Squads.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace {

double sumOf(const QString& column, const QList<Value>& players)
{
    double sum = 0;
    for (const Value& player : players)
        sum += player[column].toNumber();
    return sum;
}

// Counts the footballers who come from other countries than their club's.
Value ofForeigners(const QList<Value>& squad, const QString& home)
{
    // By country. The map has them in the order of their codes, and of equal counts the first one is shown.
    std::map<QString, int> counts;
    for (const Value& player : squad) {
        if (const QString country = player[u"ccode"_s].toText(); country != home)
            ++counts[country];
    }
    QString commonest;
    int most = 0, all = 0;
    for (const auto& [country, count] : counts) {
        all += count;
        if (count > most) {
            most = count;
            commonest = country;
        }
    }
    return Value::record({{u"cs_player_foreign_num"_s, all},
                          {u"cs_player_foreign_countries"_s, int(counts.size())},
                          {u"cs_player_foreign_highest"_s, most},
                          {u"cs_player_foreign_highest_ccode"_s, commonest},
                          {u"cs_player_foreign_percent"_s, all * 100 / squad.size()}});
}

} // namespace

ClubFigures::ClubFigures(const Host& host, Squads& squads, const Matches& matches)
    : _host(host),
      _squads(squads),
      _matches(matches),
      _hostStart(std::floor(host.time()))
{
    _host.gateway.on(u"getElements stats_club"_s, this, &ClubFigures::answer);
}

void ClubFigures::answer(const Call& call, Answer& answer)
{
    const Value club = _host.rows.byId(u"club"_s, call.parameters[u"club_id"_s]);
    QList<Value> squad = _squads.of(club[u"club_id"_s]);
    if (!club.isRecord() || squad.isEmpty())
        return;
    std::stable_sort(squad.begin(), squad.end(), [](const Value& a, const Value& b) {
        return a[u"strength"_s].toNumber() > b[u"strength"_s].toNumber();
    });
    const QList<Value> team = squad.mid(0, 11);
    const auto meanOfTeam = [&](const QString& column) { return std::round(sumOf(column, team) / team.size()); };
    const auto [youngest, oldest] = std::minmax_element(squad.begin(), squad.end(), [](const Value& a, const Value& b) {
        return a[u"age"_s].toInt() < b[u"age"_s].toInt();
    });
    double dearest = 0;
    for (const Value& player : squad)
        dearest = std::max(dearest, player[u"v_max_sv"_s].toNumber());

    Value row = Value::record({{u"stats_club_id"_s, club[u"club_id"_s]},
                               {u"club_id"_s, club[u"club_id"_s]},
                               {u"cs_player_num"_s, squad.size()},
                               {u"cs_player_oldest"_s, (*oldest)[u"age"_s]},
                               {u"cs_player_youngest"_s, (*youngest)[u"age"_s]},
                               {u"cs_player_highestmv"_s, dearest},
                               {u"cs_team_value"_s, sumOf(u"v_max_sv"_s, squad)},
                               {u"cs_team_energy11"_s, meanOfTeam(u"prop_freshness"_s)},
                               {u"cs_team_form11"_s, meanOfTeam(u"prop_form"_s)},
                               {u"cs_team_stamina11"_s, meanOfTeam(u"prop_stamina"_s)}});
    for (const QString& best : {u"11"_s, u"15"_s, u"25"_s})
        row.set(u"cs_team_strength"_s + best, club[u"strength"_s + best]);
    const Value manager = _host.rows.byId(u"account"_s, club[u"account_id"_s]);
    for (const Value& figures :
         {ofStaff(club), ofForeigners(squad, manager[u"reg_ccode"_s].toText()), ofTransfers(club), ofMatches(club)})
        setColumns(row, figures);
    answer.add(u"stats_club"_s, row);
}

Value ClubFigures::ofStaff(const Value& club) const
{
    // All other clubs have the same staff.
    int count = 8, coach = 62;
    if (looselyEqual(club, _host.rows.row(u"club.own"_s))) {
        const Value hired = Value::record({{u"status"_s, u"hired"}});
        const QList<Value> staff = _host.rows.matching(u"employee"_s, hired);
        const auto isCoach = [](const Value& employee) { return employee[u"v_employee_type"_s].toText() == u"coach"; };
        const auto found = std::ranges::find_if(staff, isCoach);
        count = int(staff.size());
        coach = found == staff.end() ? 0 : (*found)[u"skill"_s].toInt();
    }
    return Value::record({{u"cs_employee_num"_s, count}, {u"cs_employee_strength_coach"_s, coach}});
}

Value ClubFigures::ofTransfers(const Value& club) const
{
    const double season = _host.rows.row(u"v_config_game"_s)[u"season_start"_s].toNumber();
    Value figures = Value::record();
    for (const QString& trade : {u"bought"_s, u"sold"_s}) {
        QList<Value> transfers = _host.rows.matching(
            u"transfer_history"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]}, {u"status"_s, trade}}));
        // A footballer without a price was not traded: his contract had ended.
        transfers.removeIf([](const Value& transfer) { return !(transfer[u"price"_s].toNumber() > 0); });
        int ofSeason = 0;
        Value dearest = Value::record({{u"price"_s, 0}, {u"player_id"_s, 0}, {u"stamp"_s, 0}});
        for (const Value& transfer : transfers) {
            ofSeason += transfer[u"stamp"_s].toNumber() >= season;
            if (transfer[u"price"_s].toNumber() > dearest[u"price"_s].toNumber())
                dearest = transfer;
        }
        const QString stem = u"cs_player_"_s + trade;
        figures.set(stem + u"_counter_season"_s, ofSeason);
        figures.set(stem + u"_counter_total"_s, transfers.size());
        figures.set(stem + u"_maxprice"_s, dearest[u"price"_s]);
        figures.set(stem + u"_maxprice_id"_s, dearest[u"player_id"_s]);
        figures.set(stem + u"_maxprice_stamp"_s, dearest[u"stamp"_s]);
    }
    return figures;
}

Value ClubFigures::ofMatches(const Value& club) const
{
    const Value id = club[u"club_id"_s];
    Value figures = inventedRecords(club);
    // How many matches in a row the club has won; below 0 if it has lost them.
    int run = 0;
    for (const Value& match : _matches.playedBy(id)) {
        const int lead = leadOf(match, sideOf(match, id));
        // A draw ends a run, and so does the opposite result.
        if (lead * run <= 0)
            run = 0;
        if (lead == 0)
            continue;
        run += lead > 0 ? 1 : -1;
        const QString series = lead > 0 ? u"cs_series_best"_s : u"cs_series_worst"_s;
        if (std::abs(run) > std::abs(figures[series].toInt())) {
            figures.set(series, run);
            figures.set(series + u"_stamp"_s, match[u"v_endtime"_s]);
        }
        const QString highest = lead > 0 ? u"cs_event_highestwin_"_s : u"cs_event_highestloss_"_s;
        if (std::abs(lead) >
            std::abs(figures[highest + u"goals1"_s].toInt() - figures[highest + u"goals2"_s].toInt())) {
            figures.set(highest + u"goals1"_s, match[u"goals_1"_s]);
            figures.set(highest + u"goals2"_s, match[u"goals_2"_s]);
            figures.set(highest + u"id"_s, match[u"match_id"_s]);
            figures.set(highest + u"stamp"_s, match[u"v_endtime"_s]);
        }
    }
    figures.set(u"cs_series_act"_s, run);
    return figures;
}

Value ClubFigures::inventedRecords(const Value& club) const
{
    const Value game = _host.rows.row(u"v_config_game"_s);
    const double founded = game[u"season_start_stamps"_s].at(club[u"v_first_season"_s].toInt() - 1).toNumber();
    const int length = game[u"season_days"_s].toInt();
    Value records = Value::record();
    // A club whose first season was not over when the host started has only the records of its known matches.
    if (founded + length * days::Day > _hostStart)
        return records;
    // The club's id seeds the dice, so that its records stay the same.
    Dice dice(club[u"club_id"_s].toUInt());
    const auto someDay = [&] { return founded + dice.roll(length / 2, length - 1) * days::Day; };
    records.set(u"cs_series_best"_s, dice.roll(3, 9));
    records.set(u"cs_series_best_stamp"_s, someDay());
    // A series of defeats has a length below 0.
    records.set(u"cs_series_worst"_s, -dice.roll(3, 9));
    records.set(u"cs_series_worst_stamp"_s, someDay());
    records.set(u"cs_event_highestwin_goals1"_s, dice.roll(5, 8));
    records.set(u"cs_event_highestwin_goals2"_s, dice.roll(0, 1));
    records.set(u"cs_event_highestwin_stamp"_s, someDay());
    records.set(u"cs_event_highestloss_goals1"_s, dice.roll(0, 1));
    records.set(u"cs_event_highestloss_goals2"_s, dice.roll(4, 7));
    records.set(u"cs_event_highestloss_stamp"_s, someDay());
    return records;
}
