#include "gamehost/world/Construction.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int LongestQueue = 5;
// Each plot has a head level: the highest that has stood there. This one lets the club build any level.
constexpr int AnyLevel = 100;

// Whether the levels of such a building can be built in any order.
bool takesAnyLevel(const Value& kind)
{
    return kind[u"v_is_arena"_s].toBool() || kind[u"v_is_decor"_s].toBool() ||
           kind[u"category"_s].toText() == u"decoration" || kind[u"category"_s].toText() == u"gras";
}

// Returns how many seconds the plot's job still takes.
double secondsLeft(const Value& plot, double now)
{
    const double end = plot[u"v_finish_time"_s].toNumber();
    return end > 0 ? std::max(0.0, end - now) : plot[u"build_duration"_s].toNumber();
}

} // namespace

Construction::Construction(const Host& host) : _host(host), _purse(host)
{
    addLuxuryStands();
    // Each building was built level by level, so the club remembers those below it as well.
    for (const Value& plot : _host.rows.table(u"club_building"_s)) {
        const Value kind = _host.rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s]);
        describe(plot);
        const Value usual = Value::record({{u"category"_s, kind[u"category"_s]}, {u"price_stars"_s, 0}});
        for (const Value& lower : _host.rows.matching(u"arena_building"_s, usual)) {
            if (lower[u"level"_s].toInt() <= kind[u"level"_s].toInt() && !takesAnyLevel(lower))
                remember(plot, lower);
        }
        // The building itself, too: the loop leaves out stands, grass, decorations and luxury models.
        remember(plot, kind);
    }
    listCareerFeatures();

    Gateway& gateway = _host.gateway;
    gateway.on(u"setElement club_building arena_upgrade"_s, this, &Construction::build);
    gateway.on(u"setElement club_building arena_repair"_s, this, &Construction::repair);
    gateway.on(u"setElement club_building arena_abort"_s, this, &Construction::abort);
    gateway.on(u"setElement club_building arena_reorder"_s, this, &Construction::reorder);
    gateway.on(u"setElement club_building luxury_swap"_s, this, &Construction::swapForLuxury);
    gateway.on(u"setElement construction_push push"_s, this, &Construction::halveTime);
    // This call needs no answer of its own: whatever has been finished is told before it is answered.
    gateway.on(u"processData buildQueue"_s, [](const Call&, Answer&) {});
}

void Construction::listCareerFeatures() const
{
    const QList<std::pair<QString, QString>> features{
        {u"building"_s, u"arena_building"_s}, {u"formation"_s, u"formation_type"_s}, {u"theme"_s, u"arena_theme"_s}};
    for (const auto& [category, table] : features) {
        const QString column = category == u"building" ? u"v_needed_career_level"_s : u"career_level"_s;
        for (const Value& entity : _host.rows.table(table)) {
            _host.rows.add(u"career_feature"_s, Value::record({{u"career_level"_s, entity[column]},
                                                               {u"f_id"_s, entity[table + u"_id"_s]},
                                                               {u"name"_s, entity[u"name"_s]},
                                                               {u"active"_s, true},
                                                               {u"category"_s, category},
                                                               {u"entity_table"_s, table},
                                                               {u"entity"_s, entity}}));
        }
    }
}

// Adds a luxury model of each stand, which has rounded corners and is paid for in stars.
void Construction::addLuxuryStands() const
{
    constexpr int StarsPerLevel = 15;
    for (const Value& stand : _host.rows.table(u"arena_building"_s)) {
        const QString image = stand[u"image"_s].toText();
        const bool isBuiltStand = image.startsWith(u"p_sq_") && stand[u"level"_s].toInt() > 0;
        if (!isBuiltStand)
            continue;
        Value luxury = stand.copyOfMembers();
        luxury.remove(u"arena_building_id"_s);
        luxury.set(u"name"_s, stand[u"name"_s].toText() + u"_stars"_s);
        luxury.set(u"image"_s, QString(image).replace(u"p_sq_"_s, u"p_r_"_s));
        for (const QString& price : {u"price_stars"_s, u"v_modPriceStars"_s})
            luxury.set(price, stand[u"level"_s].toInt() * StarsPerLevel);
        for (const QString& price : {u"price_ingame"_s, u"v_modPriceIngame"_s})
            luxury.set(price, 0);
        // A luxury stand has room for a fifth more: fewer seats than the next level, which must be worth its price.
        luxury.set(u"capacity"_s, stand[u"capacity"_s].toNumber() * 6 / 5);
        _host.rows.add(u"arena_building"_s, luxury);
    }
}

void Construction::endOffers(double now) const
{
    for (Value kind : _host.rows.matching(u"arena_building"_s, Value::record({{u"v_isOffer"_s, true}}))) {
        const Value end = kind[u"host_offer_end"_s];
        if (end.isNone())
            continue;
        const double left = std::floor(end.toNumber() - now);
        kind.set(u"v_offerDuration"_s, std::max(0.0, left));
        if (left > 0)
            continue;
        kind.set(u"v_isOffer"_s, false);
        kind.set(u"v_modPriceIngame"_s, kind[u"price_ingame"_s]);
        kind.set(u"v_modPriceStars"_s, kind[u"price_stars"_s]);
        _host.gateway.push(u"arena_building"_s, kind);
    }
}

QList<Construction::Works> Construction::moveOn()
{
    const double now = _host.time();
    endOffers(now);
    QList<Works> done;
    for (Value plot : queue()) {
        const double end = plot[u"v_finish_time"_s].toNumber();
        const bool isRunning = end > 0;
        if (!isRunning)
            continue;
        if (end <= now) {
            done.append(
                {plot[u"build_arena_building_id"_s], plot[u"build_repair"_s].toBool(), plot[u"arena_building_id"_s]});
            finishJob(plot);
            continue;
        }
        const double duration = std::max(1.0, plot[u"build_orig_duration"_s].toNumber());
        plot.set(u"build_duration"_s, std::round(secondsLeft(plot, now)));
        plot.set(u"stamp"_s, std::floor(now));
        plot.set(u"v_progress"_s, std::floor(100 - secondsLeft(plot, now) / duration * 100));
    }
    const QList<Value> jobs = queue();
    // A builder can be idle although no job has ended: a new premium member gets a second one.
    const bool isBuilderIdle = std::ranges::any_of(jobs.mid(0, builders()),
                                                   [](const Value& job) { return !job[u"v_finish_time"_s].toBool(); });
    if (!done.isEmpty() || isBuilderIdle)
        arrange(jobs, nullptr);
    return done;
}

void Construction::wearDown() const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    for (Value plot : _host.rows.matching(u"club_building"_s, Value::record({{u"club_id"_s, own}}))) {
        // Decorations and empty plots need no repair.
        const bool canBeRepaired = plot[u"v_repair_duration"_s].toInt() > 0;
        if (!canBeRepaired || plot[u"condition"_s].toInt() == 0)
            continue;
        grow(plot, u"condition"_s, -1);
        _host.gateway.push(u"club_building"_s, plot);
    }
    updateStadiumCondition();
}

void Construction::updateStadiumCondition() const
{
    Value club = _host.rows.row(u"club.own"_s);
    int sum = 0, count = 0;
    for (const Value& plot : _host.rows.matching(
             u"club_building"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]}, {u"v_is_arena"_s, 1}}))) {
        if (plot[u"level"_s].toInt() == 0)
            continue;
        sum += plot[u"condition"_s].toInt();
        ++count;
    }
    club.set(u"arena_condition"_s, count > 0 ? sum / count : 100);
    _host.gateway.push(u"club"_s, club);
}

void Construction::beginWith(const Value& categories)
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const Value ofClub = Value::record({{u"club_id"_s, own}});
    for (const Value& known : _host.rows.matching(u"building_memory"_s, ofClub))
        _host.rows.remove(u"building_memory"_s, known);
    int seats = 0;
    for (Value plot : _host.rows.matching(u"club_building"_s, ofClub)) {
        const QString category = plot[u"v_category"_s].toText();
        const QList<Value>& all = categories.items();
        const bool isThere = std::ranges::any_of(all, [&](const Value& one) { return one.toText() == category; });
        const int level = isThere ? 1 : 0;
        const Value kind =
            _host.rows.matching(u"arena_building"_s, Value::record({{u"category"_s, category}, {u"level"_s, level}}))
                .value(0);
        removeJob(plot);
        plot.set(u"arena_building_id"_s, kind[u"arena_building_id"_s]);
        plot.set(u"v_head_level"_s, 0);
        plot.set(u"condition"_s, 100);
        describe(plot);
        remember(plot, kind);
        if (kind[u"v_is_arena"_s].toBool())
            seats += kind[u"capacity"_s].toInt();
    }
    Value club = _host.rows.row(u"club.own"_s);
    club.set(u"arena_seating"_s, seats);
    updateStadiumCondition();
}

void Construction::giveBuildings(const Value& club) const
{
    const Value id = Value::record({{u"club_id"_s, club[u"club_id"_s]}});
    if (!_host.rows.matching(u"club_building"_s, id).isEmpty())
        return;
    Dice dice(club[u"club_id"_s].toUInt());
    const Value own = Value::record({{u"club_id"_s, _host.rows.row(u"club.own"_s)[u"club_id"_s]}});
    for (const Value& plot : _host.rows.matching(u"club_building"_s, own)) {
        // The rows of a category are in the order of their levels, from 0.
        const QList<Value> kinds = _host.rows.matching(
            u"arena_building"_s, Value::record({{u"category"_s, plot[u"v_category"_s]}, {u"price_stars"_s, 0}}));
        const int level = std::clamp(club[u"v_career_level"_s].toInt() / 3 + dice.roll(-1, 1), 0, 5);
        // The levels of stands and buildings follow the club's career. Grass and decorations are left to chance.
        const bool isLeftToChance = takesAnyLevel(kinds.first()) && !kinds.first()[u"v_is_arena"_s].toBool();
        const Value kind = isLeftToChance ? dice.pick(kinds) : kinds[std::min(level, int(kinds.size()) - 1)];
        describe(_host.rows.add(u"club_building"_s,
                                Value::record({{u"club_id"_s, club[u"club_id"_s]},
                                               {u"position"_s, plot[u"position"_s]},
                                               {u"condition"_s, dice.roll(60, 100)},
                                               {u"arena_building_id"_s, kind[u"arena_building_id"_s]}})));
    }
}

void Construction::build(const Call& call, Answer& answer)
{
    Value plot = ownPlot(call.rowId());
    const Value kind = _host.rows.byId(u"arena_building"_s, call.parameters[u"arena_building_id"_s]);
    const Value club = _host.rows.row(u"club.own"_s);
    const bool isAgain = isRemembered(kind);
    // What is new to the club needs its career level, and the level below on this plot.
    const bool needsCareer = kind[u"v_needed_career_level"_s].toInt() > club[u"v_career_level"_s].toInt();
    const bool needsLevelBelow = kind[u"level"_s].toInt() > std::max(plot[u"v_head_level"_s].toInt(), 0) + 1;
    const bool isTooEarly = !isAgain && (needsCareer || needsLevelBelow);
    const bool fitsPlot = plot.isRecord() && looselyEqual(kind[u"category"_s], plot[u"v_category"_s]);
    if (!fitsPlot || isTooEarly)
        return answer.refuse(u"text_host_cannot_build"_s);
    if (plot[u"build_queue_pos"_s].toInt() > 0)
        return answer.refuse(u"text_host_plot_busy"_s);
    if (queue().size() >= LongestQueue)
        return answer.refuse(u"text_host_queue_full"_s);
    // Some buildings have a second price, and the player chooses.
    const bool isSecond = call.parameters[u"price_option"_s].toInt() == 2;
    const double money = isAgain ? 0 : kind[isSecond ? u"price_ingame_option2"_s : u"v_modPriceIngame"_s].toNumber();
    const double stars = isAgain ? 0 : kind[isSecond ? u"price_stars_option2"_s : u"v_modPriceStars"_s].toNumber();
    if ((money > 0 || stars > 0) && !_purse.pay(answer, money, bookedAs(kind), stars))
        return;
    plot.set(u"build_repair"_s, 0);
    plot.set(u"build_cost_ingame"_s, money);
    plot.set(u"build_cost_stars"_s, stars);
    addJob(plot, kind, kind[u"v_modBuildDuration"_s].toNumber(), answer);
}

void Construction::repair(const Call& call, Answer& answer)
{
    Value plot = ownPlot(call.rowId());
    if (!plot.isRecord() || plot[u"build_queue_pos"_s].toInt() > 0 || plot[u"condition"_s].toInt() >= 100)
        return answer.refuse(u"text_host_cannot_build"_s);
    if (queue().size() >= LongestQueue)
        return answer.refuse(u"text_host_queue_full"_s);
    const Value kind = _host.rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s]);
    plot.set(u"build_repair"_s, 1);
    plot.set(u"build_cost_ingame"_s, 0);
    plot.set(u"build_cost_stars"_s, 0);
    constexpr double Shortest = 60;
    addJob(plot, kind, std::max(Shortest, kind[u"repair_duration"_s].toNumber()), answer);
}

void Construction::addJob(Value plot, const Value& kind, double duration, Answer& answer)
{
    plot.set(u"build_arena_building_id"_s, kind[u"arena_building_id"_s]);
    plot.set(u"build_level"_s, kind[u"level"_s]);
    plot.set(u"build_orig_duration"_s, duration);
    plot.set(u"build_duration"_s, duration);
    plot.set(u"v_build_duration"_s, duration);
    plot.set(u"v_finish_time"_s, 0);
    plot.set(u"v_progress"_s, 0);
    // An empty plot for a building shows a building site by itself, one for a decoration only with this picture.
    if (plot[u"v_category"_s].toText() == u"decoration" && plot[u"level"_s].toInt() == 0)
        plot.set(u"v_image"_s, u"decoration_1.swf");
    QList<Value> jobs = queue();
    jobs.append(plot);
    arrange(jobs, &answer);
}

void Construction::abort(const Call& call, Answer& answer)
{
    Value plot = ownPlot(call.rowId());
    if (plot[u"build_queue_pos"_s].toInt() <= 0)
        return answer.refuse(u"text_error_general"_s);
    const double money = plot[u"build_cost_ingame"_s].toNumber();
    const double stars = plot[u"build_cost_stars"_s].toNumber();
    if (money > 0 || stars > 0) {
        _purse.earn(answer, money, bookedAs(_host.rows.byId(u"arena_building"_s, plot[u"build_arena_building_id"_s])));
        _purse.earnStars(answer, stars);
    }
    removeJob(plot);
    answer.notify(u"club_building"_s, plot);
    arrange(queue(), &answer);
}

void Construction::reorder(const Call& call, Answer& answer)
{
    QList<Value> ordered;
    for (const Value& id : call.parameters[u"order"_s].values()) {
        const Value plot = ownPlot(id);
        if (plot[u"build_queue_pos"_s].toInt() > 0)
            ordered.append(plot);
    }
    if (ordered.size() != queue().size())
        return answer.refuse(u"text_error_general"_s);
    arrange(ordered, &answer);
}

void Construction::halveTime(const Call& call, Answer& answer)
{
    Value plot = ownPlot(call.parameters[u"club_building_id"_s]);
    if (plot[u"build_queue_pos"_s].toInt() <= 0)
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.payStars(answer, _host.rows.row(u"v_config_game"_s)[u"construction_push_price"_s].toNumber()))
        return;
    const double now = std::floor(_host.time());
    const double half = std::floor(secondsLeft(plot, now) / 2);
    plot.set(u"build_duration"_s, half);
    plot.set(u"stamp"_s, now);
    if (plot[u"v_finish_time"_s].toBool()) {
        plot.set(u"v_finish_time"_s, now + half);
        plot.set(u"finish_stamp"_s, now + half);
    }
    answer.notify(u"club_building"_s, plot);
}

void Construction::swapForLuxury(const Call& call, Answer& answer)
{
    const Value plot = ownPlot(call.rowId());
    const Value kind = _host.rows.byId(u"arena_building"_s, call.parameters[u"arena_building_id"_s]);
    if (!plot.isRecord() || plot[u"build_queue_pos"_s].toInt() > 0 ||
        !looselyEqual(plot[u"v_stars_model_arena_id"_s], kind[u"arena_building_id"_s]))
        return answer.refuse(u"text_host_cannot_build"_s);
    const double refund = plot[u"v_luxury_swap_refund"_s].toNumber();
    if (!_purse.payStars(answer, kind[u"v_modPriceStars"_s].toNumber()))
        return;
    _purse.earn(answer, refund, bookedAs(kind));
    replaceBuilding(plot, kind);
    answer.notify(u"club_building"_s, plot);
}

Value Construction::ownPlot(const Value& id) const
{
    const Value plot = _host.rows.byId(u"club_building"_s, id);
    return looselyEqual(plot[u"club_id"_s], _host.rows.row(u"club.own"_s)[u"club_id"_s]) ? plot : Value();
}

QList<Value> Construction::queue() const
{
    QList<Value> jobs = _host.rows.table(u"club_building"_s);
    jobs.removeIf([](const Value& plot) { return plot[u"build_queue_pos"_s].toInt() <= 0; });
    std::stable_sort(jobs.begin(), jobs.end(), [](const Value& a, const Value& b) {
        return a[u"build_queue_pos"_s].toInt() < b[u"build_queue_pos"_s].toInt();
    });
    return jobs;
}

int Construction::builders() const { return _host.manager()[u"v_is_premium"_s].toBool() ? 2 : 1; }

void Construction::removeJob(Value plot) const
{
    for (const QString& column :
         {u"build_queue_pos"_s, u"v_queued"_s, u"build_arena_building_id"_s, u"build_level"_s, u"build_duration"_s,
          u"build_repair"_s, u"v_finish_time"_s, u"finish_stamp"_s, u"v_progress"_s})
        plot.set(column, 0);
    plot.set(u"v_finished"_s, 1);
    plot.set(u"v_image"_s, _host.rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s])[u"image"_s]);
}

void Construction::arrange(QList<Value> jobs, Answer* answer)
{
    const double now = std::floor(_host.time());
    for (int index = 0; index < jobs.size(); ++index) {
        Value& plot = jobs[index];
        const double remaining = std::round(secondsLeft(plot, now));
        plot.set(u"build_queue_pos"_s, index + 1);
        plot.set(u"v_queued"_s, 1);
        plot.set(u"v_finished"_s, 0);
        plot.set(u"build_duration"_s, remaining);
        const bool isRunning = index < builders();
        plot.set(u"stamp"_s, now);
        plot.set(u"v_finish_time"_s, isRunning ? now + remaining : 0);
        plot.set(u"finish_stamp"_s, plot[u"v_finish_time"_s]);
        if (answer)
            answer->notify(u"club_building"_s, plot);
        else
            _host.gateway.push(u"club_building"_s, plot);
    }
}

void Construction::finishJob(Value plot)
{
    const bool isRepair = plot[u"build_repair"_s].toBool();
    const Value kind = _host.rows.byId(u"arena_building"_s, plot[u"build_arena_building_id"_s]);
    removeJob(plot);
    if (!isRepair)
        replaceBuilding(plot, kind);
    plot.set(u"condition"_s, 100);
    _host.gateway.push(u"club_building"_s, plot);
    updateStadiumCondition();
}

void Construction::replaceBuilding(Value plot, const Value& kind)
{
    Value club = _host.rows.row(u"club.own"_s);
    const Value former = _host.rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s]);
    const auto gain = [&](const QString& column) { return kind[column].toNumber() - former[column].toNumber(); };
    if (kind[u"v_is_arena"_s].toBool())
        grow(club, u"arena_seating"_s, gain(u"capacity"_s));
    grow(club, u"reputation"_s, gain(u"reputation_key"_s));
    _host.gateway.push(u"club"_s, club);
    // Asked before the building stands: afterwards a decoration would count as placed, and not as left over.
    const bool isKnown = isRemembered(kind);
    plot.set(u"arena_building_id"_s, kind[u"arena_building_id"_s]);
    describe(plot);
    // Factory and shop decide what the club makes and sells.
    const QString category = kind[u"category"_s].toText();
    if (category == u"factory" || category == u"shop")
        _host.gateway.outdate(u"getData"_s, u"mdse"_s,
                              u"mdse_%1_%2"_s.arg(category, kind[u"level"_s].toBool() ? u"updated"_s : u"removed"_s));
    if (!isKnown) {
        remember(plot, kind);
        _host.gateway.push(u"building_memory"_s, _host.rows.table(u"building_memory"_s).last());
        _host.gateway.outdate(u"getElements"_s, u"building_memory"_s);
    }
}

void Construction::describe(Value plot) const
{
    const Value kind = _host.rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s]);
    const QList<std::pair<QString, QString>> columns{{u"level"_s, u"level"_s},
                                                     {u"v_building_name"_s, u"name"_s},
                                                     {u"v_category"_s, u"category"_s},
                                                     {u"v_image"_s, u"image"_s},
                                                     {u"v_type"_s, u"type"_s},
                                                     {u"v_capacity"_s, u"capacity"_s},
                                                     {u"v_is_arena"_s, u"v_is_arena"_s},
                                                     {u"v_repair_duration"_s, u"repair_duration"_s},
                                                     {u"cost_ingame"_s, u"price_ingame"_s},
                                                     {u"cost_stars"_s, u"price_stars"_s}};
    for (const auto& [column, source] : columns)
        plot.set(column, kind[source]);
    plot.set(u"v_head_level"_s,
             takesAnyLevel(kind) ? AnyLevel : std::max(plot[u"v_head_level"_s].toInt(), kind[u"level"_s].toInt()));
    const Value luxury = luxuryModelOf(kind);
    const bool isLuxury =
        luxury.isRecord() && looselyEqual(luxury[u"arena_building_id"_s], kind[u"arena_building_id"_s]);
    // The old building is paid back only once: a luxury model that the club has had is built again for nothing.
    const bool canBecomeLuxury = luxury.isRecord() && !isLuxury && !isRemembered(luxury);
    plot.set(u"v_has_stars_model_building"_s, isLuxury);
    plot.set(u"v_stars_model_arena_id"_s, canBecomeLuxury ? luxury[u"arena_building_id"_s] : Value(0));
    plot.set(u"v_luxury_swap_refund"_s, canBecomeLuxury ? std::floor(kind[u"price_ingame"_s].toNumber() / 2) : 0.0);
}

// The luxury model has the same category and level, and costs stars. A decoration that costs stars is no model of
// another one.
Value Construction::luxuryModelOf(const Value& kind) const
{
    if (kind[u"category"_s].toText() == u"decoration")
        return {};
    const Value alike = Value::record({{u"category"_s, kind[u"category"_s]}, {u"level"_s, kind[u"level"_s]}});
    Value luxury;
    for (const Value& other : _host.rows.matching(u"arena_building"_s, alike)) {
        if (other[u"price_stars"_s].toInt() > 0)
            luxury = other;
    }
    return luxury;
}

void Construction::remember(const Value& plot, const Value& kind) const
{
    _host.rows.add(u"building_memory"_s, Value::record({{u"building_memory_db"_s, DATABASE},
                                                        {u"arena_building_id"_s, kind[u"arena_building_id"_s]},
                                                        {u"club_id"_s, plot[u"club_id"_s]},
                                                        {u"club_building_id"_s, plot[u"club_building_id"_s]}}));
}

bool Construction::isRemembered(const Value& kind) const
{
    // Level 0 is the empty plot.
    if (kind[u"level"_s].toInt() == 0)
        return true;
    const Value id = kind[u"arena_building_id"_s];
    const qsizetype built =
        _host.rows.matching(u"building_memory"_s, Value::record({{u"arena_building_id"_s, id}})).size();
    if (!kind[u"v_is_decor"_s].toBool())
        return built > 0;
    // Decorations are bought piece by piece: only those that stand nowhere are free.
    const Value club = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    qsizetype placed = 0;
    for (const Value& plot : _host.rows.matching(u"club_building"_s, Value::record({{u"club_id"_s, club}}))) {
        // A decoration that is being built again for nothing counts already as placed.
        const bool isComing = looselyEqual(plot[u"build_arena_building_id"_s], id) &&
                              plot[u"build_cost_ingame"_s].toInt() == 0 && plot[u"build_cost_stars"_s].toInt() == 0;
        placed += looselyEqual(plot[u"arena_building_id"_s], id) || isComing;
    }
    return built > placed;
}

Posting bookedAs(const Value& kind)
{
    // The cashbook has one name for all stands of a level.
    const QString name =
        kind[u"v_is_arena"_s].toBool() ? u"stadium"_s + kind[u"level"_s].toText() : kind[u"name"_s].toText();
    return {u"building_construction"_s, u"buildingname_"_s + name};
}
