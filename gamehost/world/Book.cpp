#include "gamehost/world/Book.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr Literal IS_CURRENT = u"is_current", CASHBOOK = u"income_cashbook";

// A category of money. What comes is counted in the sheets' column `income`, what goes in the column `outgo`.
struct Item {
    Literal category = u"misc";
    Literal income = u"misc_income";
    Literal outgo = u"misc";
};
constexpr Item ITEMS[] = {
    {.category = u"tickets", .income = u"visitors"},
    {.category = u"foodservice", .income = u"foodservice"},
    {.category = u"sponsor", .income = u"sponsors"},
    {.category = u"player_sold", .income = u"players_sold"},
    {.category = u"player_bought", .outgo = u"players_bought"},
    {.category = u"wages_players", .outgo = u"wages_players"},
    {.category = u"wages_employees", .outgo = u"wages_employees"},
    {.category = u"employee_bonus", .outgo = u"wages_employees"},
    {.category = u"employee_training", .outgo = u"employee_training"},
    {.category = u"job_ad", .outgo = u"job_ad"},
    {.category = u"building", .outgo = u"building"},
    {.category = u"youth", .outgo = u"youth"},
    {u"merchandise", u"merchandise_income", u"merchandise"},
    {u"reserved", u"v_reserved_back", u"reserved"},
    {u"building_construction", u"building_construction_income", u"building_construction"},
    {u"bank", u"bank_income", u"bank"},
    {u"interest", u"bank_interest_income", u"bank_interest"},
};

} // namespace

void Book::enter(const Posting& posting, double amount, double balance) const
{
    if (amount == 0)
        return;
    const double now = std::floor(_host.time()), before = balance - amount;
    const auto* const known = std::ranges::find(ITEMS, posting.category, &Item::category);
    const Item item = known == std::end(ITEMS) ? Item() : *known;
    const QString column = amount > 0 ? item.income : item.outgo;
    for (Value sheet : {openSheet(u"income_daily"_s, days::startOf(now), before),
                        openSheet(u"income"_s, days::startOfWeek(now), before),
                        openSheet(u"v_income_season"_s, startOfSeason(now), before)}) {
        grow(sheet, column, std::abs(amount));
        sheet.set(u"balance_closing"_s, balance);
    }
    Value line = Value::record({{u"type"_s, amount > 0 ? u"income"_s : u"outgo"_s},
                                {u"category"_s, posting.category},
                                {u"info"_s, posting.info}});
    if (posting.isHourly) {
        const QList<Value> earlier = _host.rows.matching(CASHBOOK, line);
        if (!earlier.isEmpty() && earlier.last()[u"stamp"_s].toNumber() >= days::startOf(now))
            return grow(earlier.last(), u"amount"_s, std::abs(amount));
    }
    line.set(u"amount"_s, std::abs(amount));
    line.set(u"stamp"_s, now);
    _host.rows.add(CASHBOOK, line);
}

Value Book::openSheet(const QString& table, double start, double balance) const
{
    Value last = _host.rows.matching(table, Value::record({{IS_CURRENT, true}})).value(0);
    if (last.isRecord() && last[u"stamp"_s].toNumber() >= start)
        return last;
    const Value game = _host.rows.row(u"v_config_game"_s);
    const QList<Value> seasons = game[u"season_start_stamps"_s].items();
    // The number of the present season is that of all that have begun.
    const auto season = std::ranges::count_if(seasons, [&](const Value& first) { return first.toNumber() <= start; });
    Value next = Value::record({{IS_CURRENT, true},
                                {u"stamp"_s, start},
                                {u"season"_s, qint64(season)},
                                {u"balance_opening"_s, balance},
                                {u"v_week"_s, last.isRecord() ? last[u"v_week"_s].toInt() + 1 : 1}});
    if (last.isRecord())
        last.set(IS_CURRENT, false);
    if (table == u"v_income_season") {
        next.set(u"season_start"_s, start);
        next.set(u"season_end"_s, start + (game[u"season_days"_s].toInt() - 1) * days::Day);
    }
    return _host.rows.add(table, next);
}

double Book::startOfSeason(double time) const
{
    double start = 0;
    for (const Value& stamp : _host.rows.row(u"v_config_game"_s)[u"season_start_stamps"_s].items()) {
        if (stamp.toNumber() <= time)
            start = stamp.toNumber();
    }
    return start;
}
