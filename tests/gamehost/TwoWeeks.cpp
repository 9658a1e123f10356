#include "gamehost/TwoWeeks.h"

#include "gamehost/world/World.h"

#include <gtest/gtest.h>

Club::Club()
{
    // Calls need the clock to go on. It does so slowly, or they would run out of time on a busy machine.
    caller->whileWaiting = [this] { clock.advance(0.1); };
    caller->logIn(u"Robin"_s, u"kickoff"_s);
    resources().set(u"money"_s, 50'000'000);
    resources().set(u"stars"_s, 10'000);
    row().set(u"v_career_level"_s, 40);
}

bool Club::set(const QString& table, const Value& id, const QString& action, const Value& more)
{
    caller->call(u"setElement"_s, {table, id, action, more});
    return caller->isOk();
}

bool Club::process(const QString& context, const QString& action, const Value& what)
{
    caller->call(u"processData"_s, {context, action, what});
    return caller->isOk();
}

void Club::pass(double days)
{
    constexpr double Day = 86'400'000;
    clock.advance(days * Day);
    host.world().moveOn();
}

Value Club::plotOf(const QString& category)
{
    return rows(u"club_building"_s, Value::record({{u"club_id"_s, row()[u"club_id"_s]}, {u"v_category"_s, category}}))
        .value(0);
}

void Club::build(const QString& name)
{
    const Value kind = rows(u"arena_building"_s, Value::record({{u"name"_s, name}})).first();
    Value plot = plotOf(kind[u"category"_s].toText());
    if (plot[u"build_queue_pos"_s].toInt() > 0)
        set(u"club_building"_s, plot[u"club_building_id"_s], u"arena_abort"_s);
    plot.set(u"v_head_level"_s, kind[u"level"_s]);
    EXPECT_TRUE(set(u"club_building"_s, plot[u"club_building_id"_s], u"arena_upgrade"_s,
                    Value::record({{u"arena_building_id"_s, kind[u"arena_building_id"_s]}})));
    plot.set(u"v_finish_time"_s, host.time() - 1);
    host.world().moveOn();
}

void Club::buyUpgrade(const QString& name)
{
    const Value upgrade = rows(u"building_upgrades"_s, Value::record({{u"name"_s, name}})).first();
    EXPECT_TRUE(process(u"buildingUpgrades"_s, u"buy"_s,
                        Value::record({{u"building_upgrade_id"_s, upgrade[u"building_upgrades_id"_s]}})));
}

void Club::hire(const QString& job)
{
    const Value applicant = rows(u"employee"_s, Value::record({{u"v_employee_type"_s, job}})).first();
    EXPECT_TRUE(set(u"employee"_s, applicant[u"employee_id"_s], u"hire"_s));
}

void Club::dismiss(const QString& job)
{
    const Value employee = rows(u"employee"_s, Value::record({{u"v_employee_type"_s, job}})).first();
    EXPECT_TRUE(set(u"employee"_s, employee[u"employee_id"_s], u"fire"_s));
}

std::map<QString, double> twoWeeks(const Choice& choose)
{
    Club club;
    // With these two the fan shop needs no other care.
    for (const QString& job : {u"supervisor"_s, u"salesmanager"_s})
        club.process(u"Employee"_s, u"hire_upgradeable_emp"_s, Value::record({{u"employee_type_name"_s, job}}));
    for (Value player : club.squad())
        player.set(u"injury"_s, player[u"position"_s].toText() == u"off" ? 20 : 0);
    choose(club);
    const qsizetype lines = club.rows(u"income_cashbook"_s).size();
    const double begin = club.host.time();
    for (int day = 0; day < 14; ++day)
        club.pass(1);
    std::map<QString, double> figures;
    for (const Value& line : club.rows(u"income_cashbook"_s).mid(lines))
        figures[line[u"category"_s].toText()] += line[u"amount"_s].toNumber();
    for (const Value& player : club.squad()) {
        figures[u"injury"_s] += player[u"injury"_s].toNumber();
        for (const QString& skill : {u"prop_def"_s, u"prop_mid"_s, u"prop_wng"_s, u"prop_off"_s})
            figures[u"skills"_s] += player[skill].toNumber();
        figures[u"keeping"_s] += player[u"prop_kep"_s].toNumber();
        figures[u"freshness"_s] += player[u"prop_freshness"_s].toNumber();
    }
    for (const Value& program : club.rows(u"trainingprogram"_s, Value::record({{u"category"_s, u"tactic"}})))
        figures[u"tactics"_s] += club.row()[u"prop_"_s + program[u"name"_s].toText()].toNumber();
    for (const Value& player : club.rows(u"youthplayer"_s, Value::record({{u"recruited"_s, 1}})))
        figures[u"talents"_s] += player[u"strength"_s].toNumber();
    for (const Value& match : club.rows(u"match"_s, Value::record({{u"club_1_id"_s, club.row()[u"club_id"_s]}})))
        figures[u"spectators"_s] += match[u"visitor_seating"_s].toInt();
    for (const Value& day : club.rows(u"mdse_stats"_s)) {
        if (day[u"stamp"_s].toNumber() < begin)
            continue;
        figures[u"sold"_s] += day[u"sold"_s].toNumber();
        figures[u"produced"_s] += day[u"produced"_s].toNumber();
    }
    return figures;
}

void expectEachMoves(const std::vector<Lever>& levers, const Choice& given)
{
    auto usual = twoWeeks(given);
    for (const Lever& lever : levers) {
        const auto choose = [&](Club& club) {
            given(club);
            lever.choose(club);
        };
        const double before = usual[lever.figure], after = twoWeeks(choose)[lever.figure];
        EXPECT_TRUE(lever.change == Lever::Rises ? after > before : after < before)
            << lever.name << ": " << qPrintable(lever.figure) << " " << before << " -> " << after;
    }
}
