#include "gamehost/world/Merchandise.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Perks.h"

#include <algorithm>
#include <cmath>

namespace {

using days::Day;
constexpr int Hour = 3600;
constexpr int DaysWithFigures = 28, DaysInChart = 14;
const Posting SHOP{u"merchandise"_s};

QString keyOf(const Value& product) { return u"type_"_s + product[u"mdse_product_type_id"_s].toText(); }

Value ofProduct(const Value& row)
{
    return Value::record({{u"mdse_product_type_id"_s, row[u"mdse_product_type_id"_s]}});
}

double endOf(const Value& job) { return job[u"start_stamp"_s].toNumber() + job[u"duration_reduced"_s].toNumber(); }

// Whether the shop may sell the article at that price.
bool isPriceAllowed(const Rows& rows, const Value& product, const Value& price)
{
    const double highest = product[u"base_price"_s].toNumber() *
                           rows.row(u"v_config_mdse"_s)[u"shop_max_selling_price_factor"_s].toNumber();
    return price.toNumber() > 0 && price.toNumber() <= highest;
}

} // namespace

Merchandise::Merchandise(const Host& host) : _host(host), _purse(host)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"getData mdse"_s, this, &Merchandise::answer);
    gateway.on(u"processData mdse start_job"_s, this, &Merchandise::startJob);
    gateway.on(u"processData mdse cancel_job"_s, this, &Merchandise::cancelJob);
    gateway.on(u"processData mdse finish"_s, this, &Merchandise::finishJob);
    gateway.on(u"setElement mdse_job accelerate"_s, this, &Merchandise::accelerateJob);
    gateway.on(u"processData mdse start_selling"_s, this, &Merchandise::startSelling);
    gateway.on(u"processData mdse manual_refill"_s, this, &Merchandise::refill);
    gateway.on(u"processData mdse stop_selling"_s, this, &Merchandise::stopSelling);
    gateway.on(u"processData mdse switch_selling"_s, this, &Merchandise::moveRack);
    gateway.on(u"processData mdse update_selling_price"_s, this, &Merchandise::setPrice);

    // The figures from before the host's start are made up. Only what lies on a rack has been sold, and every other day
    // the factory has made as much again.
    for (const Value& product : _host.rows.table(u"mdse_product_type"_s)) {
        Dice dice(quint32(product[u"mdse_product_type_id"_s].toInt()));
        const int demand = product[u"v_demand"_s].toInt();
        const bool isOffered = !_host.rows.matching(u"mdse_rack"_s, ofProduct(product)).isEmpty();
        int missing = 0;
        for (int day = DaysWithFigures - 1; day >= 0; --day) {
            const int sold = isOffered ? dice.roll(demand / 3, demand) : 0;
            const Value figures = ensureFigures(product, today() - day * Day);
            countSale(figures, sold, priceOf(product), product);
            missing += sold;
            if (day % 2 == 0)
                grow(figures, u"produced"_s, std::exchange(missing, 0));
        }
    }
}

double Merchandise::today() const { return days::startOf(_host.time()); }

Value Merchandise::ensureFigures(const Value& product, double day) const
{
    Value columns = ofProduct(product);
    columns.set(u"stamp"_s, day);
    const Value figures = _host.rows.matching(u"mdse_stats"_s, columns).value(0);
    return figures.isRecord() ? figures : _host.rows.add(u"mdse_stats"_s, columns);
}

void Merchandise::countSale(const Value& figures, int sold, double price, const Value& product)
{
    grow(figures, u"sold"_s, sold);
    grow(figures, u"revenue"_s, sold * price);
    grow(figures, u"profit"_s, sold * (price - product[u"host_cost"_s].toNumber()));
}

bool Merchandise::employs(const QString& type) const
{
    // Employees of the fan shop are "upgradeable" as long as their contract runs.
    return !_host.rows
                .matching(u"employee"_s, Value::record({{u"v_employee_type"_s, type}, {u"status"_s, u"upgradeable"}}))
                .isEmpty();
}

double Merchandise::madeAnHour(const Value& product) const
{
    return std::floor(product[u"host_per_hour"_s].toNumber() * perks::buildingEffect(_host.rows, u"factory"_s));
}

void Merchandise::outdate(const QString& event) const { _host.gateway.outdate(u"getData"_s, u"mdse"_s, event); }

void Merchandise::moveOn()
{
    if (employs(u"supervisor"_s))
        keepProducing();
    Value shop = _host.rows.row(u"v_config_mdse"_s);
    // The next machine of the factory opens when the manager's career is far enough.
    const int machine = shop[u"factory_job_slots"_s].toInt() + 1;
    const Value need = shop[u"factory_job_slots_unlock_map"_s][QString::number(machine)];
    if (need.isRecord() &&
        _host.rows.row(u"club.own"_s)[u"v_career_level"_s].toInt() >= need[u"career_level"_s].toInt()) {
        shop.set(u"factory_job_slots"_s, machine);
        outdate(u"mdse_production_updated"_s);
    }
    const double now = _host.time();
    if (now < shop[u"nNextSaleStamp"_s].toNumber())
        return;
    shop.set(u"nNextSaleStamp"_s, (std::floor(now / Hour) + 1) * Hour);
    sellForAnHour();
    outdate(u"mdse_sales_updated"_s);
}

void Merchandise::sellForAnHour()
{
    double income = 0;
    for (const Value& rack : _host.rows.table(u"mdse_rack"_s)) {
        if (employs(u"salesmanager"_s))
            fillRack(rack);
        const Value product = productOf(rack);
        const double price = priceOf(product);
        // At the base price an hour sells an eighth of the demand, at a higher one less. All racks with the article
        // share it.
        const double appeal = product[u"base_price"_s].toNumber() / std::max(1.0, price);
        const double wanted = product[u"v_demand"_s].toNumber() * appeal * appeal / 8 *
                              perks::buildingEffect(_host.rows, u"shop"_s) /
                              double(_host.rows.matching(u"mdse_rack"_s, ofProduct(rack)).size());
        // Of a part of a piece one is sold every few hours.
        const double hour = std::floor(_host.time() / Hour);
        const int sold =
            std::min(rack[u"amount"_s].toInt(), int(std::floor(hour * wanted) - std::floor((hour - 1) * wanted)));
        grow(rack, u"amount"_s, -sold);
        income += sold * price;
        countSale(ensureFigures(product, today()), sold, price, product);
    }
    if (income > 0)
        _purse.book(income, {.category = SHOP.category, .isHourly = true});
}

void Merchandise::keepProducing()
{
    for (Value job : _host.rows.table(u"mdse_job"_s)) {
        if (endOf(job) > _host.time())
            continue;
        addToStock(job);
        // The manager lays in a store of two full loads, and then makes no more than the fans buy. A machine never
        // stands still.
        const Value product = productOf(job);
        const double load = madeAnHour(product) * job[u"duration"_s].toNumber() / Hour;
        const double amount = std::clamp(2 * load - product[u"host_stock"_s].toNumber(), 1.0, std::max(1.0, load));
        job.set(u"amount"_s, amount);
        job.set(u"costs"_s, amount * product[u"host_cost"_s].toNumber());
        job.set(u"start_stamp"_s, std::floor(_host.time()));
        job.set(u"duration_reduced"_s, job[u"duration"_s]);
        _purse.book(-job[u"costs"_s].toNumber(), SHOP);
        outdate(u"mdse_production_updated"_s);
    }
}

void Merchandise::answer(const Call& call, Answer& answer)
{
    Value value = Value::record();
    if (call.action == u"getInitial") {
        value.set(u"initial"_s, true);
        value.set(u"config"_s, updatedConfig());
        value.set(u"fac_jobs"_s, Value::list(_host.rows.table(u"mdse_job"_s)));
        value.set(u"club_products"_s, overview());
    }
    if (call.action == u"getInitial" || call.action == u"getShopData") {
        Value prices = Value::record();
        for (const Value& price : _host.rows.table(u"mdse_selling_price"_s))
            prices.set(keyOf(price), price[u"price"_s]);
        value.set(u"shop_prices"_s, prices);
        value.set(u"shop_racks"_s, Value::list(_host.rows.table(u"mdse_rack"_s)));
    }
    if (call.action == u"getChartData")
        value.set(u"chart_stats"_s, dailyFigures({}, DaysInChart));
    if (call.action == u"getBalanceData")
        value.set(u"products_balance"_s,
                  dailyFigures(call.parameters[u"mdse_product_type_id"_s], call.parameters[u"depth"_s].toInt()));
    answer.add(u"result"_s, Value::record({{u"value"_s, value}}));
}

Value Merchandise::dailyFigures(const Value& productId, int days) const
{
    Value byProduct = Value::record();
    for (const Value& product : _host.rows.table(u"mdse_product_type"_s)) {
        if (productId.toBool() && !looselyEqual(productId, product[u"mdse_product_type_id"_s]))
            continue;
        QList<Value> figures = _host.rows.matching(u"mdse_stats"_s, ofProduct(product));
        figures.removeIf([&](const Value& day) { return day[u"stamp"_s].toNumber() <= today() - days * Day; });
        byProduct.set(keyOf(product), Value::list(figures));
    }
    return byProduct;
}

void Merchandise::startJob(const Call& call, Answer& answer)
{
    const Value product = productOf(call.parameters);
    const Value slot = call.parameters[u"slot"_s];
    const Value rules = _host.rows.row(u"v_config_mdse"_s);
    const double duration = call.parameters[u"duration"_s].toNumber();
    const QList<Value>& steps = rules[u"factory_prod_dur_steps"_s].items();
    const bool isOffered =
        std::any_of(steps.begin(), steps.end(), [&](const Value& step) { return step.toNumber() == duration; });
    if (!product.isRecord() || !isOffered || slot.toInt() >= rules[u"factory_job_slots"_s].toInt() ||
        !_host.rows.matching(u"mdse_job"_s, Value::record({{u"slot"_s, slot}})).isEmpty())
        return answer.refuse(u"text_error_general"_s);
    const double amount = madeAnHour(product) * duration / Hour;
    const double costs = amount * product[u"host_cost"_s].toNumber();
    if (!_purse.pay(answer, costs, SHOP))
        return;
    answer.add(
        u"mdse_job"_s,
        _host.rows.add(u"mdse_job"_s, Value::record({{u"mdse_product_type_id"_s, product[u"mdse_product_type_id"_s]},
                                                     {u"slot"_s, slot},
                                                     {u"start_stamp"_s, std::floor(_host.time())},
                                                     {u"duration"_s, duration},
                                                     {u"duration_reduced"_s, duration},
                                                     {u"amount"_s, amount},
                                                     {u"costs"_s, costs},
                                                     {u"v_product_name"_s, product[u"name"_s]}})));
}

void Merchandise::cancelJob(const Call& call, Answer& answer)
{
    Value job = rowOf(call, u"mdse_job"_s);
    if (!job.isRecord())
        return answer.refuse(u"text_error_general"_s);
    // By this mark the client takes the job off its list.
    job.set(u"v_deleted"_s, true);
    _host.rows.remove(u"mdse_job"_s, job);
    _purse.earn(answer, job[u"costs"_s].toNumber(), SHOP);
    answer.add(u"mdse_job"_s, job);
}

void Merchandise::finishJob(const Call& call, Answer& answer)
{
    Value job = rowOf(call, u"mdse_job"_s);
    if (!job.isRecord())
        return answer.refuse(u"text_error_general"_s);
    // A call that comes too early only gets the job back.
    if (endOf(job) <= _host.time()) {
        job.set(u"v_finished"_s, true);
        job.set(u"v_deleted"_s, true);
        _host.rows.remove(u"mdse_job"_s, job);
        addToStock(job);
    }
    answer.add(u"mdse_job"_s, job);
    answerOverview(answer);
}

void Merchandise::accelerateJob(const Call& call, Answer& answer)
{
    Value job = _host.rows.byId(u"mdse_job"_s, call.rowId());
    const Value rules = _host.rows.row(u"v_config_mdse"_s);
    if (!job.isRecord() || endOf(job) - _host.time() < rules[u"factory_acc_min_duration"_s].toNumber())
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.payStars(answer, rules[u"factory_acc_price"_s].toNumber()))
        return;
    // The job now takes only half of the time that was left: done + (duration - done) / 2.
    const double done = _host.time() - job[u"start_stamp"_s].toNumber();
    job.set(u"duration_reduced"_s, std::floor((done + job[u"duration_reduced"_s].toNumber()) / 2));
    answer.add(u"mdse_job"_s, job);
    answer.notify(u"mdse_job"_s, job);
}

void Merchandise::startSelling(const Call& call, Answer& answer)
{
    const Value product = productOf(call.parameters);
    const Value position = call.parameters[u"position"_s], price = call.parameters[u"price"_s];
    if (!product.isRecord() || (price.toBool() && !isPriceAllowed(_host.rows, product, price)) ||
        position.toInt() >= _host.rows.row(u"v_config_mdse"_s)[u"shop_rack_size"_s].toInt() ||
        !_host.rows.matching(u"mdse_rack"_s, Value::record({{u"position"_s, position}})).isEmpty())
        return answer.refuse(u"text_error_general"_s);
    const Value rack =
        _host.rows.add(u"mdse_rack"_s, Value::record({{u"mdse_product_type_id"_s, product[u"mdse_product_type_id"_s]},
                                                      {u"position"_s, position},
                                                      {u"v_product_name"_s, product[u"name"_s]}}));
    fillRack(rack);
    answer.add(u"mdse_rack"_s, rack);
    if (price.toBool())
        savePrice(product, price, answer);
    answerOverview(answer);
}

void Merchandise::refill(const Call& call, Answer& answer)
{
    const Value rack = rowOf(call, u"mdse_rack"_s);
    if (!rack.isRecord())
        return answer.refuse(u"text_error_general"_s);
    fillRack(rack);
    answer.add(u"mdse_rack"_s, rack);
    answerOverview(answer);
}

void Merchandise::stopSelling(const Call& call, Answer& answer)
{
    Value rack = rowOf(call, u"mdse_rack"_s);
    if (!rack.isRecord())
        return answer.refuse(u"text_error_general"_s);
    grow(productOf(rack), u"host_stock"_s, rack[u"amount"_s].toInt());
    rack.set(u"v_deleted"_s, true);
    _host.rows.remove(u"mdse_rack"_s, rack);
    answer.add(u"mdse_rack"_s, rack);
    answerOverview(answer);
}

void Merchandise::moveRack(const Call& call, Answer& answer)
{
    // Selling stops in one place and starts in the other. If a rack is there already, the two change places.
    const Value from = call.parameters[u"nRackSlotPos_stop"_s];
    const Value to = call.parameters[u"nRackSlotPos_start"_s];
    for (Value rack : _host.rows.table(u"mdse_rack"_s)) {
        const bool isMoved = looselyEqual(rack[u"position"_s], from);
        if (!isMoved && !looselyEqual(rack[u"position"_s], to))
            continue;
        rack.set(u"position"_s, isMoved ? to : from);
        answer.add(u"mdse_rack"_s, rack);
    }
}

void Merchandise::setPrice(const Call& call, Answer& answer)
{
    const Value product = productOf(call.parameters);
    const Value price = call.parameters[u"price"_s];
    if (!product.isRecord() || !isPriceAllowed(_host.rows, product, price))
        return answer.refuse(u"text_error_general"_s);
    savePrice(product, price, answer);
}

void Merchandise::savePrice(const Value& product, const Value& price, Answer& answer) const
{
    Value row = _host.rows.matching(u"mdse_selling_price"_s, ofProduct(product)).value(0);
    if (!row.isRecord())
        row = _host.rows.add(u"mdse_selling_price"_s, ofProduct(product));
    row.set(u"price"_s, price);
    row.set(u"stamp"_s, std::floor(_host.time()));
    answer.add(u"mdse_selling_price"_s, row);
}

Value Merchandise::productOf(const Value& row) const
{
    return _host.rows.byId(u"mdse_product_type"_s, row[u"mdse_product_type_id"_s]);
}

double Merchandise::priceOf(const Value& product) const
{
    const Value price = _host.rows.matching(u"mdse_selling_price"_s, ofProduct(product)).value(0);
    return price.isRecord() ? price[u"price"_s].toNumber() : product[u"base_price"_s].toNumber();
}

Value Merchandise::rowOf(const Call& call, const QString& table) const
{
    // Some calls have the id as "nId", others as "mdse_rack_id".
    const QString column = call.parameters.has(u"nId"_s) ? u"nId"_s : table + u"_id"_s;
    return _host.rows.byId(table, call.parameters[column]);
}

void Merchandise::fillRack(Value rack)
{
    Value product = productOf(rack);
    const int room =
        _host.rows.row(u"v_config_mdse"_s)[u"shop_rack_slot_capacity_max"_s].toInt() - rack[u"amount"_s].toInt();
    const int taken = std::min(product[u"host_stock"_s].toInt(), room);
    grow(rack, u"amount"_s, taken);
    grow(product, u"host_stock"_s, -taken);
}

void Merchandise::addToStock(const Value& job)
{
    const Value product = productOf(job);
    const int amount = job[u"amount"_s].toInt();
    grow(ensureFigures(product, today()), u"produced"_s, amount);
    grow(product, u"host_stock"_s, amount);
}

Value Merchandise::sumFigures(const Value& product, const QString& interval, int days) const
{
    Value sums = ofProduct(product);
    sums.set(u"interval"_s, interval);
    const double end = today() + (interval == u"yesterday" ? 0 : Day);
    for (const Value& day : _host.rows.matching(u"mdse_stats"_s, ofProduct(product))) {
        const double stamp = day[u"stamp"_s].toNumber();
        if (stamp < end && stamp >= end - days * Day)
            for (const QString& column : {u"produced"_s, u"sold"_s, u"revenue"_s, u"profit"_s})
                grow(sums, column, day[column].toNumber());
    }
    return sums;
}

Value Merchandise::overview() const
{
    Value stock = Value::record();
    Value demand = Value::list();
    const QList<Value> products = _host.rows.table(u"mdse_product_type"_s);
    for (const Value& product : products) {
        if (product[u"host_stock"_s].toNumber() > 0)
            stock.set(keyOf(product), product[u"host_stock"_s]);
        demand.append(Value::record({{u"mdse_product_demand_id"_s, product[u"mdse_product_type_id"_s]},
                                     {u"mdse_product_type_id"_s, product[u"mdse_product_type_id"_s]},
                                     {u"v_demand"_s, product[u"v_demand"_s]},
                                     {u"v_demand_tendency"_s, product[u"v_demand_tendency"_s]}}));
    }
    Value all = Value::record({{u"club_product_types"_s, Value::list(products)},
                               {u"club_product_stock"_s, stock},
                               {u"club_product_demand"_s, demand}});
    const auto best = [&](const QString& column) {
        const auto total = [&](const Value& product) {
            return sumFigures(product, u"total"_s, DaysWithFigures)[column].toNumber();
        };
        const auto most = std::ranges::max_element(products, {}, total);
        return most == products.end() ? Value(u"") : (*most)[u"name"_s];
    };
    all.set(u"topPerformanceProduct"_s, best(u"profit"_s));
    all.set(u"topSellerProduct"_s, best(u"sold"_s));
    for (const auto& [interval, days] :
         {std::pair{u"today"_s, 1}, {u"yesterday"_s, 1}, {u"week"_s, 7}, {u"total"_s, DaysWithFigures}}) {
        Value sums = Value::list();
        for (const Value& product : products)
            sums.append(sumFigures(product, interval, days));
        all.set(u"club_product_stats_"_s + interval, sums);
    }
    return all;
}

Value Merchandise::updatedConfig() const
{
    Value rules = _host.rows.row(u"v_config_mdse"_s);
    double stored = 0;
    for (const Value& product : _host.rows.table(u"mdse_product_type"_s)) {
        stored += product[u"host_stock"_s].toNumber();
        // The client reckons by this what a machine will make.
        Value made = rules[u"factory_quantity_credentials"_s][keyOf(product)];
        made.set(u"per_hour"_s, madeAnHour(product));
    }
    double offered = 0;
    for (const Value& rack : _host.rows.table(u"mdse_rack"_s))
        offered += rack[u"amount"_s].toNumber();
    rules.set(u"shop_storage_used"_s, stored);
    rules.set(u"nProductsInRackSum"_s, offered);
    return rules;
}

void Merchandise::answerOverview(Answer& answer) const
{
    answer.add(u"v_config_mdse"_s, updatedConfig());
    answer.add(u"v_mdse_club_products"_s, overview());
}
