#include "gamehost/world/Perks.h"

#include "gamehost/Rows.h"

double perks::buildingEffect(const Rows& rows, const QString& category)
{
    const Value columns =
        Value::record({{u"club_id"_s, rows.row(u"club.own"_s)[u"club_id"_s]}, {u"v_category"_s, category}});
    const Value plot = rows.matching(u"club_building"_s, columns).value(0);
    return plot.isRecord() ? rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s])[u"effect_2"_s].toNumber() : 1;
}

double perks::upgradeEffect(const Rows& rows, const QString& name)
{
    const Value columns = Value::record({{u"name"_s, name}, {u"v_is_valid"_s, true}});
    const Value owned = rows.matching(u"club_building_upgrades"_s, columns).value(0);
    return owned.isRecord()
               ? rows.byId(u"building_upgrades"_s, owned[u"building_upgrades_id"_s])[u"upgrade_value"_s].toNumber()
               : 0;
}

double perks::efficiencyOf(const Rows& rows, const QString& job)
{
    constexpr double Best = 10'000;
    const Value columns = Value::record({{u"v_employee_type"_s, job}, {u"status"_s, u"hired"}});
    const Value employee = rows.matching(u"employee"_s, columns).value(0);
    return employee.isRecord() ? employee[u"v_efficiency"_s].toNumber() / Best : 0;
}
