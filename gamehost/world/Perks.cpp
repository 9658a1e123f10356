#include "gamehost/world/Perks.h"

#include "gamehost/Rows.h"

#include <cmath>

namespace {

constexpr Literal SECOND_FIGURE = u"upgrade_value2";

// Returns the club's plot for the buildings of that category.
Value plotOf(const Rows& rows, const QString& category)
{
    const Value club = rows.row(u"club.own"_s)[u"club_id"_s];
    return rows.matching(u"club_building"_s, Value::record({{u"club_id"_s, club}, {u"v_category"_s, category}}))
        .value(0);
}

Value buildingOn(const Rows& rows, const Value& plot)
{
    return rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s]);
}

} // namespace

double perks::usableShare(int condition)
{
    // Of a building in ruins a fifth can still be used.
    constexpr int Good = 75, UsableInRuins = 20;
    return condition >= Good ? 1 : (condition + UsableInRuins) / 100.0;
}

int perks::buildingLevel(const Rows& rows, const QString& category)
{
    return buildingOn(rows, plotOf(rows, category))[u"level"_s].toInt();
}

double perks::buildingEffect(const Rows& rows, const QString& category)
{
    const Value plot = plotOf(rows, category);
    if (!plot.isRecord())
        return 1;
    const double effect = buildingOn(rows, plot)[u"effect_2"_s].toNumber();
    return 1 + (effect - 1) * usableShare(plot[u"condition"_s].toInt());
}

double perks::strongestSigning(const Rows& rows)
{
    return buildingOn(rows, plotOf(rows, u"office"_s))[u"capacity"_s].toNumber();
}

double perks::upgradeEffect(const Rows& rows, const QString& name, const QString& column)
{
    const Value columns = Value::record({{u"name"_s, name}, {u"v_is_valid"_s, true}});
    const Value owned = rows.matching(u"club_building_upgrades"_s, columns).value(0);
    return owned.isRecord() ? rows.byId(u"building_upgrades"_s, owned[u"building_upgrades_id"_s])[column].toNumber()
                            : 0;
}

double perks::efficiencyOf(const Rows& rows, const QString& job)
{
    constexpr double Best = 10'000;
    const Value columns = Value::record({{u"v_employee_type"_s, job}, {u"status"_s, u"hired"}});
    const Value employee = rows.matching(u"employee"_s, columns).value(0);
    return employee.isRecord() ? employee[u"v_efficiency"_s].toNumber() / Best : 0;
}

double perks::attraction(const Rows& rows)
{
    // So many percent more come for each point of the club's reputation.
    constexpr double PerPoint = 0.5;
    const double percent = PerPoint * rows.row(u"club.own"_s)[u"reputation"_s].toInt() +
                           upgradeEffect(rows, u"anfield_stadium"_s) + upgradeEffect(rows, u"san_siro"_s) +
                           upgradeEffect(rows, u"wembley"_s, SECOND_FIGURE);
    return buildingEffect(rows, u"fair"_s) * (1 + percent / 100);
}

int perks::ticketPrice(const Rows& rows, int price)
{
    if (price == 0)
        return 0;
    const double percent = 100 + upgradeEffect(rows, u"anfield_stadium"_s, SECOND_FIGURE) +
                           upgradeEffect(rows, u"san_siro"_s, SECOND_FIGURE);
    // Tickets cost whole amounts, and this upgrade's figure is in hundredths.
    return int(std::ceil((price * percent + upgradeEffect(rows, u"wembley"_s)) / 100));
}

double perks::foodIncome(const Rows& rows, double spectators)
{
    const QString stand = u"currywurst"_s;
    const double more = 1 + upgradeEffect(rows, stand) / 100;
    const double perMatch = spectators > 0 ? upgradeEffect(rows, stand, SECOND_FIGURE) : 0;
    return std::round(spectators * buildingEffect(rows, u"foodservice"_s) * more + perMatch);
}
