#include "gamehost/world/ClubProfile.h"

#include "core/config/WireNames.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Construction.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Social.h"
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
Value figuresOfForeigners(const QList<Value>& squad, const QString& home)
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

ClubProfile::ClubProfile(const Host& host, Squads& squads, const Construction& construction, const Matches& matches,
                         Leagues& leagues)
    : _host(host),
      _squads(squads),
      _construction(construction),
      _matches(matches),
      _leagues(leagues),
      _purse(host),
      _hostStart(std::floor(host.time()))
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"getData foreignClub"_s, this, &ClubProfile::visit);
    gateway.on(u"getElements stats_club"_s, this, &ClubProfile::answerFigures);
    gateway.on(u"getData trophyItems"_s, this, &ClubProfile::answerTrophies);
    gateway.on(u"getData clubSearch"_s, this, &ClubProfile::search);
    gateway.on(u"setElement club club_name"_s, this, &ClubProfile::rename);
    gateway.on(u"setElement club set_nickname"_s, this, &ClubProfile::chooseNickname);
    gateway.on(u"setElement club set_logo"_s, this, &ClubProfile::chooseLogo);
    gateway.on(u"setElement club set_jersey"_s, this, &ClubProfile::chooseJersey);
}

void ClubProfile::visit(const Call& call, Answer& answer)
{
    const Value club = _host.rows.byId(u"club"_s, call.parameters[u"club_id"_s]);
    if (!club.isRecord())
        return answer.refuse(u"text_error_general"_s);
    // A club gets its footballers and its buildings when somebody first looks at it.
    _squads.of(club[u"club_id"_s]);
    _construction.giveBuildings(club);
    // So does its league get the matches from which its place follows.
    const Value place = _host.rows.matching(u"league"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]}})).value(0);
    if (place.isRecord())
        _leagues.clubs(place);
    answer.add(u"account"_s, Social::withContact(_host, _host.rows.byId(u"account"_s, club[u"account_id"_s])));
}

void ClubProfile::answerFigures(const Call& call, Answer& answer)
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
    setColumns(row, figuresOfStaff(club));
    const Value manager = _host.rows.byId(u"account"_s, club[u"account_id"_s]);
    setColumns(row, figuresOfForeigners(squad, manager[u"reg_ccode"_s].toText()));
    inventPast(row, squad);
    answer.add(u"stats_club"_s, row);
}

Value ClubProfile::figuresOfStaff(const Value& club) const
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

void ClubProfile::inventPast(Value row, const QList<Value>& squad) const
{
    // The club's id seeds the dice, so that its past stays the same.
    Dice dice(row[u"club_id"_s].toUInt());
    for (const QString& trade : {u"bought"_s, u"sold"_s}) {
        const QString stem = u"cs_player_"_s + trade;
        const int season = dice.roll(1, 6);
        row.set(stem + u"_counter_season"_s, season);
        row.set(stem + u"_counter_total"_s, season + dice.roll(8, 30));
        row.set(stem + u"_maxprice"_s, dice.roll(300, 1800) * 1000);
        row.set(stem + u"_maxprice_id"_s, dice.pick(squad)[u"player_id"_s]);
        row.set(stem + u"_maxprice_stamp"_s, _hostStart - dice.roll(20, 90) * days::Day);
    }
    // A series of defeats has a length below 0.
    const int run = _matches.run(row[u"club_id"_s]);
    row.set(u"cs_series_act"_s, run);
    for (const QString& series : {u"best"_s, u"worst"_s}) {
        const int sign = series == u"best" ? 1 : -1;
        row.set(u"cs_series_"_s + series, std::max(dice.roll(3, 9), run * sign) * sign);
        row.set(u"cs_series_%1_stamp"_s.arg(series), _hostStart - dice.roll(20, 90) * days::Day);
    }
    for (const bool isWin : {true, false}) {
        const QString stem = isWin ? u"cs_event_highestwin_"_s : u"cs_event_highestloss_"_s;
        row.set(stem + u"goals1"_s, isWin ? dice.roll(5, 8) : dice.roll(0, 1));
        row.set(stem + u"goals2"_s, isWin ? dice.roll(0, 1) : dice.roll(4, 7));
        row.set(stem + u"id"_s, dice.pick(_host.rows.table(u"match"_s))[u"match_id"_s]);
        row.set(stem + u"stamp"_s, _hostStart - dice.roll(20, 90) * days::Day);
    }
}

void ClubProfile::answerTrophies(const Call& call, Answer& answer) const
{
    const Value columns = Value::record({{u"club_id"_s, call.parameters[u"club_id"_s]}});
    for (const Value& trophy : _host.rows.matching(u"trophy_item"_s, columns))
        answer.add(u"trophy_item"_s, trophy);
}

// Marks the part of a name that the player has searched for.
static QString marked(QString text, const QString& part)
{
    const qsizetype place = text.indexOf(part, 0, Qt::CaseInsensitive);
    return place < 0 ? text : text.insert(place + part.size(), u"</b>"_s).insert(place, u"<b>"_s);
}

void ClubProfile::search(const Call& call, Answer& answer) const
{
    const QString name = call.parameters[u"name"_s].toText();
    // The type "club" or "account" limits the search to names of clubs or of managers. The type "all" searches both.
    const QString type = call.parameters[u"type"_s].toText();
    const auto fits = [&](const Value& text) {
        return !name.isEmpty() && text.toText().contains(name, Qt::CaseInsensitive);
    };
    QList<Value> hits;
    for (const Value& club : _host.rows.table(u"club"_s)) {
        if (hits.size() >= call.parameters[u"limit"_s].toInt())
            break;
        const Value account = _host.rows.byId(u"account"_s, club[u"account_id"_s]);
        const bool fitsClub = type != u"account" && fits(club[u"name"_s]);
        const bool fitsManager = type != u"club" && fits(account[u"alias"_s]);
        if (!fitsClub && !fitsManager)
            continue;
        const Value place =
            _host.rows.matching(u"league"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]}})).value(0);
        hits.append(Value::record(
            {{u"account_alias"_s, marked(account[u"alias"_s].toText(), name)},
             {u"account_id"_s, account[u"account_id"_s]},
             {u"club_db"_s, club[u"club_db"_s]},
             {u"club_id"_s, club[u"club_id"_s]},
             {u"club_name"_s, marked(club[u"name"_s].toText(), name)},
             {u"match"_s, fitsClub ? u"club"_s : u"account"_s},
             {u"is_topmanager"_s, false},
             {u"career_level"_s, club[u"v_career_level"_s]},
             {u"league_layer"_s, place[u"layer"_s]},
             {u"league_position"_s, place[u"pos"_s]},
             {u"league_pos"_s, place[u"pos"_s]},
             {u"league_flag"_s, place[u"ccode"_s]},
             {u"league_name"_s, place[u"ccode"_s].toText() == u"INT" ? Value(u"International") : place[u"ccode"_s]},
             {u"strength11"_s, club[u"strength11"_s]},
             {u"reg_ccode_geoIp"_s, account[u"reg_ccode"_s]}}));
    }
    answer.add(u"search_meta"_s, Value::record({{u"foundRows"_s, hits.size()}, {u"status"_s, u"ok"}}));
    for (const Value& hit : hits)
        answer.add(u"search_result"_s, hit);
}

void ClubProfile::rename(const Call& call, Answer& answer)
{
    const Value name = call.parameters[u"name"_s];
    const Value club = _host.rows.row(u"club.own"_s);
    if (name.toText().trimmed().isEmpty() ||
        !_host.rows.matching(u"club"_s, Value::record({{u"name"_s, name}})).isEmpty())
        return answer.refuse(wire::NAME_TAKEN, u"clubname"_s);
    if (!_purse.pay(answer, _host.rows.row(u"v_config_game"_s)[u"cost_namechange"_s].toNumber(), Posting{u"misc"_s}))
        return;
    // Many rows carry the club's name, such as those of its matches.
    _host.rows.rename(club[u"name"_s].toText(), name.toText());
    _host.gateway.outdateAll();
    answer.notify(u"club"_s, club);
}

void ClubProfile::chooseNickname(const Call& call, Answer& answer) const
{
    const Value chosen = _host.rows.byId(u"nickname"_s, call.parameters[u"nickname_id"_s]);
    if (!chosen[u"v_unlocked"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    for (Value other : _host.rows.table(u"nickname"_s))
        other.set(u"v_selected"_s, int(looselyEqual(other[u"nickname_id"_s], chosen[u"nickname_id"_s])));
    Value account = _host.manager();
    account.set(u"nickname_id"_s, chosen[u"nickname_id"_s]);
    account.set(u"v_nickname"_s, chosen[u"english_name"_s]);
    answer.notify(u"account"_s, account);
}

void ClubProfile::chooseLogo(const Call& call, Answer& answer) const
{
    const Value design = _host.rows.byId(u"logo_type"_s, call.parameters[u"logo_type_id"_s]);
    if (!design.isRecord() || design[u"locked"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    Value club = _host.rows.row(u"club.own"_s);
    // In spite of its name the parameter is true when the club shows one of the game's designs.
    club.set(u"standard_logo_active"_s, int(call.parameters[u"set_custom_logo"_s].toBool()));
    club.set(u"v_logo_type_id"_s, design[u"logo_type_id"_s]);
    club.set(u"v_logo_filename"_s, design[u"pic_url"_s]);
    club.set(u"v_logo_color1"_s, call.parameters[u"logo_color1"_s]);
    club.set(u"v_logo_color2"_s, call.parameters[u"logo_color2"_s]);
    showLogoInMatches(_host.rows, club);
    answer.notify(u"club"_s, club);
}

void ClubProfile::showLogoInMatches(const Rows& rows, const Value& club)
{
    for (Value match : rows.table(u"match"_s)) {
        const int side = sideOf(match, club[u"club_id"_s]);
        if (side == 0)
            continue;
        match.set(u"club_%1_avatar"_s.arg(side), club[u"avatar"_s]);
        match.set(u"v_standard_logo_active_club%1"_s.arg(side), club[u"standard_logo_active"_s]);
        match.set(u"v_standard_logo_pic_url_club%1"_s.arg(side), club[u"v_logo_filename"_s]);
        match.set(u"v_standard_logo_color1_club%1"_s.arg(side), club[u"v_logo_color1"_s]);
        match.set(u"v_standard_logo_color2_club%1"_s.arg(side), club[u"v_logo_color2"_s]);
    }
}

void ClubProfile::chooseJersey(const Call& call, Answer& answer) const
{
    const Value design = _host.rows.byId(u"jersey_type"_s, call.parameters[u"jersey_type_id"_s]);
    if (!design.isRecord() || design[u"locked"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    const QString stem = call.parameters[u"home"_s].toBool() ? u"v_jersey_home_"_s : u"v_jersey_away_"_s;
    const Value club = _host.rows.row(u"club.own"_s);
    QList<Value> wearers = _squads.of(club[u"club_id"_s]);
    wearers.prepend(club);
    for (Value& row : wearers) {
        row.set(stem + u"pic_url"_s, design[u"pic_url"_s]);
        row.set(stem + u"color1"_s, call.parameters[u"jersey_color1"_s]);
        row.set(stem + u"color2"_s, call.parameters[u"jersey_color2"_s]);
    }
    answer.notify(u"club"_s, club);
}
