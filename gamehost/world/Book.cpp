#include "gamehost/world/Book.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr Literal IS_CURRENT = u"is_current", CASHBOOK = u"income_cashbook";

// The columns of a sheet that count it.
struct Item {
    Literal category;
    Literal income;
    Literal outgo;
};
constexpr Item ITEMS[] = {{u"tickets", u"visitors", u"misc"},
                          {u"foodservice", u"foodservice", u"misc"},
                          {u"sponsor", u"sponsors", u"misc"},
                          {u"merchandise", u"merchandise_income", u"merchandise"},
                          {u"player_sold", u"players_sold", u"misc"},
                          {u"player_bought", u"misc_income", u"players_bought"},
                          {u"reserved", u"v_reserved_back", u"reserved"},
                          {u"wages_players", u"misc_income", u"wages_players"},
                          {u"wages_employees", u"misc_income", u"wages_employees"},
                          {u"employee_bonus", u"misc_income", u"wages_employees"},
                          {u"employee_training", u"misc_income", u"employee_training"},
                          {u"job_ad", u"misc_income", u"job_ad"},
                          {u"building", u"misc_income", u"building"},
                          {u"building_construction", u"building_construction_income", u"building_construction"},
                          {u"youth", u"misc_income", u"youth"},
                          {u"bank", u"bank_income", u"bank"},
                          {u"interest", u"bank_interest_income", u"bank_interest"},
                          {u"misc", u"misc_income", u"misc"}};

// What comes back each week, whatever the player does.
double usualResult(const Value& week)
{
    double result = 0;
    for (const QString& column : {u"visitors"_s, u"foodservice"_s, u"sponsors"_s, u"merchandise_income"_s})
        result += week[column].toInt();
    for (const QString& column :
         {u"wages_players"_s, u"wages_employees"_s, u"building"_s, u"youth"_s, u"merchandise"_s})
        result -= week[column].toInt();
    return result;
}

} // namespace

void Book::enter(const Posting& posting, double amount, double balance) const
{
    if (amount == 0)
        return;
    const double now = std::floor(_ground.time()), before = balance - amount;
    const auto* const item = std::ranges::find(ITEMS, posting.category, &Item::category);
    const QString column = amount > 0 ? item->income : item->outgo;
    for (Value sheet :
         {sheet(u"income_daily"_s, days::startOf(now), before), sheet(u"income"_s, days::startOfWeek(now), before),
          sheet(u"v_income_season"_s, startOfSeason(now), before)}) {
        grow(sheet, column, std::abs(amount));
        sheet.set(u"balance_closing"_s, balance);
    }
    const QList<Value> weeks = _ground.rows.table(u"income"_s);
    Value(weeks.last()).set(u"v_future"_s, balance + usualResult(weeks.value(weeks.size() - 2)));
    Value line = Value::record({{u"type"_s, amount > 0 ? u"income"_s : u"outgo"_s},
                                {u"category"_s, posting.category},
                                {u"info"_s, posting.info}});
    if (posting.isHourly) {
        const QList<Value> known = _ground.rows.matching(CASHBOOK, line);
        if (!known.isEmpty() && known.last()[u"stamp"_s].toNumber() >= days::startOf(now))
            return grow(known.last(), u"amount"_s, std::abs(amount));
    }
    line.set(u"amount"_s, std::abs(amount));
    line.set(u"stamp"_s, now);
    _ground.rows.add(CASHBOOK, line);
}

Value Book::sheet(const QString& table, double start, double balance) const
{
    Value last = _ground.rows.matching(table, Value::record({{IS_CURRENT, true}})).value(0);
    if (last.isRecord() && last[u"stamp"_s].toNumber() >= start)
        return last;
    const Value game = _ground.rows.row(u"v_config_game"_s);
    const QList<Value> seasons = game[u"season_start_stamps"_s].items();
    const auto begun = std::ranges::count_if(seasons, [&](const Value& first) { return first.toNumber() <= start; });
    Value next = Value::record({{IS_CURRENT, true},
                                {u"stamp"_s, start},
                                {u"season"_s, qint64(begun)},
                                {u"balance_opening"_s, balance},
                                {u"v_week"_s, last.isRecord() ? last[u"v_week"_s].toInt() + 1 : 1}});
    if (last.isRecord())
        last.set(IS_CURRENT, false);
    if (table == u"v_income_season") {
        next.set(u"season_start"_s, start);
        next.set(u"season_end"_s, start + (game[u"season_days"_s].toInt() - 1) * days::Day);
    }
    return _ground.rows.add(table, next);
}

double Book::startOfSeason(double time) const
{
    double start = 0;
    for (const Value& stamp : _ground.rows.row(u"v_config_game"_s)[u"season_start_stamps"_s].items()) {
        if (stamp.toNumber() <= time)
            start = stamp.toNumber();
    }
    return start;
}
