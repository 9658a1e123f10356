#include "gamehost/world/TrainingReports.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/News.h"
#include "gamehost/world/Squads.h"

#include <algorithm>

namespace {

// The table of the reports, and the name of the news that tell of one.
constexpr Literal REPORT = u"training_report";

quint32 dayNumber(const Value& plan) { return quint32(plan[u"startstamp"_s].toNumber() / days::Day); }

// Returns those who have learned something on a day before the host's start. In a week each does so once, and has had the
// same strength since then: so the reports agree with each other and with today.
QList<Value> learnersOf(const QList<Value>& all, const Value& plan)
{
    constexpr quint32 Week = 7;
    QList<Value> learners;
    for (qsizetype place = dayNumber(plan) % Week; place < all.size(); place += Week)
        learners.append(all[place]);
    return learners;
}

// Returns the figures that stand among the news.
Value summaryOf(const Value& report)
{
    Value summary = Value::record();
    for (const Value::Member& figure : report.members()) {
        if (!figure.second.isRecord() && !figure.second.isList())
            summary.set(figure.first, figure.second);
    }
    return summary;
}

} // namespace

void TrainingReports::train(const Value& plan, const Value& youthGains)
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    if (_squads.of(own).isEmpty())
        return;
    Value figures = _day.train(plan);
    Value youths = Value::record();
    for (const Value& gain : youthGains.items())
        youths.set(gain[u"id"_s].toText(), _host.rows.byId(u"youthplayer"_s, gain[u"id"_s]));
    figures.set(u"v_youthplayers"_s, youths);
    figures.set(u"v_youth_players_strength_gained"_s, youthGains);
    tellNews(addReport(own, plan, figures));
    _squads.pushOwnPlayers();
}

void TrainingReports::makeUp(const Value& plan)
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const QList<Value> players = _squads.of(own);
    if (players.isEmpty())
        return;
    const Value report = addReport(own, plan, madeUpFigures(players, plan));
    for (Value event : _host.rows.matching(u"club_user_event"_s, Value::record({{u"ent_table"_s, REPORT}})))
        event.set(u"ent"_s, summaryOf(report));
}

void TrainingReports::tellNews(const Value& report) const
{
    Value event = newsOf({.name = REPORT,
                          .category = u"training"_s,
                          .icon = u"MENU__AB_TRAINING"_s,
                          .place = u"team_training_report"_s,
                          .label = u"training_caps"_s},
                         Value::record(), Value::record({{u"ent_table"_s, REPORT}, {u"ent"_s, summaryOf(report)}}));
    // The player can choose not to see such news any more.
    Value(event[u"data_user_event"_s]).set(u"trivial"_s, 1);
    _news.forget(REPORT);
    _news.tell(event);
}

Value TrainingReports::of(const Value& clubId, double stamp) const
{
    return _host.rows.matching(REPORT, Value::record({{u"club_id"_s, clubId}, {u"stamp"_s, stamp}})).value(0);
}

Value TrainingReports::addReport(const Value& clubId, const Value& plan, const Value& figures) const
{
    const double stamp = plan[u"startstamp"_s].toNumber();
    Value report = figures.copyOfMembers();
    const QList<QString> tips{u"mentor_rest"_s, u"mentor_focus"_s, u"mentor_youth"_s};
    report.set(u"training_report_db"_s, DATABASE);
    report.set(u"club_id"_s, clubId);
    report.set(u"weekday"_s, plan[u"weekday"_s]);
    report.set(u"stamp"_s, stamp);
    report.set(u"v_mentor_text"_s, tips[dayNumber(plan) % tips.size()]);
    report.set(u"v_mentor_portrait_url"_s, _host.rows.table(u"employee"_s).value(0)[u"v_pic_url"_s]);
    // The report keeps a copy of the plan, since the player may plan the week anew.
    report.set(u"v_trainingplan_history"_s, plan.deepCopy());
    return _host.rows.add(REPORT, report);
}

Value TrainingReports::madeUpFigures(const QList<Value>& players, const Value& plan) const
{
    // A day always gets the same figures.
    MixedDice dice{dayNumber(plan)};
    Value figures = _day.plannedFigures(plan);
    const QString skill = figures[u"focus"_s].toText();
    // Puts a footballer's row into the report's record `rows`, under his id, and returns what he has gained.
    const auto addPlayer = [](const Value& player, const QString& idColumn, Value rows) {
        rows.set(player[idColumn].toText(), player);
        return Value::record(
            {{u"id"_s, player[idColumn]}, {u"strength_end"_s, player[u"strength"_s]}, {u"difference"_s, 0.1}});
    };
    Value rows = Value::record(), youthRows = Value::record();
    Value skills = Value::list(), strengths = Value::list(), youthGains = Value::list();
    for (const Value& player : skill == u"none" ? QList<Value>() : learnersOf(players, plan)) {
        Value gain = addPlayer(player, u"player_id"_s, rows);
        // Every other one has also become stronger.
        if (skills.size() % 2 == 0)
            strengths.append(gain.copyOfMembers());
        // Keepers learn keeping whatever the others train.
        const QString post = player[u"v_training_pos"_s].toText();
        gain.set(u"aSkills"_s, Value::list({post == u"kep" ? post : skill}));
        skills.append(gain);
    }
    const Value inSquad = Value::record({{u"recruited"_s, 1}, {u"promoted"_s, 0}, {u"released"_s, 0}});
    for (const Value& youth : learnersOf(_host.rows.matching(u"youthplayer"_s, inSquad), plan))
        youthGains.append(addPlayer(youth, u"youthplayer_id"_s, youthRows));
    const auto programOf = [&](const QString& session) {
        return _host.rows.byId(u"trainingprogram"_s, plan[session][u"slot1"_s][u"programId"_s]);
    };
    const Value tactic = programOf(u"session1"_s), special = programOf(u"session6"_s);
    if (tactic.isRecord()) {
        const QString name = tactic[u"name"_s].toText();
        const int value = _host.rows.row(u"club.own"_s)[u"prop_"_s + name].toInt();
        figures.set(u"tactic_trained"_s, u"trainingprogram_"_s + name);
        figures.set(u"v_tactic_trained_start"_s, std::max(0, value - 1));
        figures.set(u"v_tactic_trained_end"_s, value);
    }
    // The points of skill are counted in hundredths.
    constexpr int SkillPoint = 100;
    setColumns(figures, Value::record({{u"sum_skill_gain"_s, skills.size() * SkillPoint},
                                       {u"num_participants"_s, players.size()},
                                       {u"num_players"_s, players.size()},
                                       {u"v_players"_s, rows},
                                       {u"v_youthplayers"_s, youthRows},
                                       {u"v_players_skill_gained"_s, skills},
                                       {u"v_players_strength_gained"_s, strengths},
                                       {u"v_youth_players_strength_gained"_s, youthGains}}));
    for (const QString& value : {u"stamina"_s, u"form"_s, u"freshness"_s}) {
        // What the team has today is what it had after each of these days.
        const int end = TrainingDay::meanOf(players, value);
        const bool isTrained = special[u"prop_"_s + value].toInt() > 0;
        figures.set(u"team_%1_start"_s.arg(value), end - (isTrained ? dice.roll(1, 3) : 0));
        figures.set(u"team_%1_end"_s.arg(value), end);
        figures.set(u"team_%1_boosted"_s.arg(value), 0);
    }
    return figures;
}
