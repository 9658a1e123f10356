#include "gamehost/world/Treasurer.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Construction.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Perks.h"
#include "gamehost/world/Sponsors.h"
#include "gamehost/world/TransferHistory.h"

#include <algorithm>

namespace {

// The client's finances go back by so many weeks.
constexpr int PastWeeks = 11;
constexpr int DaysAWeek = 7, Hour = 3600;

// Returns what wages, buildings and the youth cost the player's club in a week, by their categories.
QList<std::pair<QString, double>> weeklyCosts(const Rows& rows)
{
    constexpr double Youth = 6000;
    const Value own = Value::record({{u"club_id"_s, rows.row(u"club.own"_s)[u"club_id"_s]}});
    double players = 0, employees = 0, upkeep = 0;
    for (const Value& player : rows.matching(u"player"_s, own))
        players += player[u"wage"_s].toInt();
    for (const Value& employee : rows.matching(u"employee"_s, Value::record({{u"status"_s, u"hired"}})))
        employees += employee[u"wage"_s].toInt();
    for (const Value& plot : rows.matching(u"club_building"_s, own))
        upkeep += rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s])[u"upkeep"_s].toInt();
    return {
        {u"wages_players"_s, players}, {u"wages_employees"_s, employees}, {u"building"_s, upkeep}, {u"youth"_s, Youth}};
}

} // namespace

Treasurer::Treasurer(const Host& host, const Sponsors& sponsors) : _host(host), _purse(host), _sponsors(sponsors)
{
    _host.gateway.on(u"getElements income"_s, this, &Treasurer::answerWeeks);
}

void Treasurer::answerWeeks(const Call& call, Answer& answer) const
{
    if (const QList<Value> weeks = _host.rows.table(u"income"_s); !weeks.isEmpty())
        Value(weeks.last()).set(u"v_future"_s, forecast());
    _host.gateway.getElements(call, answer);
}

double Treasurer::forecast() const
{
    double money = _host.rows.row(u"club.own"_s)[u"money"_s].toNumber();
    money += DaysAWeek * _sponsors.income(u"inc_base"_s);
    for (const auto& [amount, posting] : dailyCosts())
        money += DaysAWeek * amount;
    for (const Value& deal : _host.rows.table(u"bank"_s)) {
        money -= deal[u"v_weeklyCosts"_s].toInt();
        const double end = days::startOf(deal[u"stamp"_s].toNumber()) + deal[u"duration"_s].toInt() * days::Day;
        if (deal[u"type"_s].toText() == u"investment" && end <= _host.time() + days::Week)
            money += deal[u"amount"_s].toNumber() + deal[u"v_profit"_s].toNumber();
    }
    // Matches and fan shop bring as much as in the last full week. A new club has none yet, since its first week may
    // have begun on a Sunday.
    const QList<Value> weeks = _host.rows.table(u"income"_s);
    if (weeks.size() <= 2)
        return money;
    const Value last = weeks[weeks.size() - 2];
    return money + last[u"visitors"_s].toInt() + last[u"foodservice"_s].toInt() +
           last[u"merchandise_income"_s].toInt() - last[u"merchandise"_s].toInt();
}

QList<Treasurer::Payment> Treasurer::dailyCosts() const
{
    QList<Payment> costs;
    for (const auto& [category, weekly] : weeklyCosts(_host.rows))
        costs.append({-std::round(weekly / DaysAWeek), {category}});
    return costs;
}

void Treasurer::beginDay()
{
    for (const auto& [amount, posting] : dailyCosts())
        _purse.book(amount, posting);
}

void Treasurer::bookMatch(const Value& match)
{
    for (const auto& [amount, posting] : incomeOf(match))
        _purse.book(amount, posting);
}

std::array<Treasurer::Payment, 2> Treasurer::incomeOf(const Value& match) const
{
    return {{{ticketIncome(match), {u"tickets"_s}},
             {perks::foodIncome(_host.rows, visitorsOf(match)), {u"foodservice"_s}}}};
}

double Treasurer::beginOfPast() const { return days::startOf(_host.time()) - PastWeeks * days::Week; }

void Treasurer::writePast()
{
    Past past;
    makeUp(past);
    addKnown(past);
    addUnfinished(past);
    enter(past);
}

void Treasurer::makeUp(Past& past) const
{
    constexpr int Seed = 11;
    const double begin = beginOfPast(), season = _host.rows.row(u"v_config_game"_s)[u"season_start"_s].toNumber();
    const QList<Payment> costs = dailyCosts();
    const double fromSponsor = _sponsors.income(u"inc_base"_s);
    Dice dice{Seed};
    for (int number = 0; number <= PastWeeks * DaysAWeek; ++number) {
        const double day = begin + number * days::Day;
        for (const Payment& cost : costs)
            past.insert({day, cost});
        past.insert({day, {fromSponsor, {u"sponsor"_s}}});
        // The matches of this season are known.
        if (day < season && number % 2 == 0)
            past.insert({day + 21 * Hour, {dice.roll(70, 130) * 1000.0, {u"tickets"_s}}});
    }
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const QList<Value> plots = _host.rows.matching(u"club_building"_s, Value::record({{u"club_id"_s, own}}));
    for (int week = 0; week < PastWeeks; ++week) {
        const Value kind = _host.rows.byId(u"arena_building"_s, plots[week][u"arena_building_id"_s]);
        past.insert({begin + week * days::Week + 17 * Hour, {-kind[u"price_ingame"_s].toNumber(), bookedAs(kind)}});
    }
}

void Treasurer::addKnown(Past& past) const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    for (const Value& match : _host.rows.matching(u"match"_s, Value::record({{u"played"_s, 1}}))) {
        const double end = match[u"gmt_time"_s].toNumber() + 2 * Hour;
        const int side = sideOf(match, own);
        if (side == 1) {
            for (const Payment& income : incomeOf(match))
                past.insert({end, income});
        }
        if (side > 0 && leadOf(match, side) > 0)
            past.insert({end, {_sponsors.bonusFor(match), {u"sponsor"_s}}});
    }
    for (const Value& product : _host.rows.table(u"mdse_stats"_s)) {
        const Posting shop{.category = u"merchandise"_s, .isHourly = true};
        const double day = product[u"stamp"_s].toNumber(), revenue = product[u"revenue"_s].toNumber();
        // The goods are made before they are sold.
        past.insert({day, {product[u"profit"_s].toNumber() - revenue, shop}});
        past.insert({day + 15 * Hour, {revenue, shop}});
    }
    for (const Value& transfer : _host.rows.matching(u"transfer_history"_s, Value::record({{u"club_id"_s, own}}))) {
        const bool isSold = transfer[u"status"_s].toText() == u"sold";
        const double price = transfer[u"price"_s].toNumber(), stamp = transfer[u"stamp"_s].toNumber();
        if (stamp >= beginOfPast())
            past.insert(
                {stamp, {isSold ? price : -price, {isSold ? u"player_sold"_s : u"player_bought"_s, nameOf(transfer)}}});
    }
    const double loanFee = _host.rows.row(u"v_config_bank"_s)[u"loan_fee_rate"_s].toNumber() / 100;
    for (const Value& deal : _host.rows.table(u"bank"_s)) {
        const double amount = deal[u"amount"_s].toNumber(), stamp = deal[u"stamp"_s].toNumber();
        const bool isLoan = deal[u"type"_s].toText() == u"loan";
        past.insert({stamp, {isLoan ? amount : -amount, {u"bank"_s}}});
        if (isLoan)
            past.insert({stamp, {-amount * loanFee, {u"interest"_s}}});
    }
    for (const Value& event : _host.rows.table(u"club_user_event"_s)) {
        if (event[u"data_user_event"_s][u"name"_s].toText() != u"bank_investment")
            continue;
        // The investment has run for eight weeks.
        const double amount = event[u"locas"_s][u"currency"_s].toNumber(), end = event[u"active_stamp"_s].toNumber();
        past.insert({end - 8 * days::Week, {-amount, {u"bank"_s}}});
        past.insert({end, {amount, {u"bank"_s}}});
    }
    const Value collected = Value::record({{u"club_id"_s, own}, {u"host_collected"_s, true}});
    for (const Value& event : _host.rows.matching(u"club_user_event_history"_s, collected)) {
        const double stamp = event[u"active"_s].toNumber();
        for (const Value& prize : event[u"v_rewards"_s].items()) {
            if (prize[u"reward_type"_s].toText() == u"money" && stamp >= beginOfPast())
                past.insert({stamp, {prize[u"amount"_s].toNumber(), {u"misc"_s}}});
        }
    }
}

void Treasurer::addUnfinished(Past& past) const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    for (const Value& auction : _host.rows.matching(u"transferplayer"_s, Value::record({{u"bidder_club_id"_s, own}})))
        past.insert({_host.time() - Hour, {-auction[u"agent_max_bid"_s].toNumber(), {u"reserved"_s, nameOf(auction)}}});
    const Value underConstruction = Value::record({{u"club_id"_s, own}, {u"v_queued"_s, 1}});
    for (const Value& plot : _host.rows.matching(u"club_building"_s, underConstruction)) {
        const Value kind = _host.rows.byId(u"arena_building"_s, plot[u"build_arena_building_id"_s]);
        past.insert({plot[u"stamp"_s].toNumber(), {-plot[u"build_cost_ingame"_s].toNumber(), bookedAs(kind)}});
    }
    for (const Value& job : _host.rows.table(u"mdse_job"_s))
        past.insert({job[u"start_stamp"_s].toNumber(), {-job[u"costs"_s].toNumber(), {u"merchandise"_s}}});
}

void Treasurer::enter(const Past& past) const
{
    // Goes back from the club's present money to what it had before the first payment.
    double balance = _host.rows.row(u"club.own"_s)[u"money"_s].toNumber();
    for (const auto& [time, payment] : past)
        balance -= payment.first;
    // The book takes the time of each payment for the present. What is due later today counts as paid by now.
    double present = 0;
    const Book book({_host.gateway, _host.rows, [&] { return present; }});
    for (const auto& [time, payment] : past) {
        present = std::min(time, _host.time());
        book.enter(payment.second, payment.first, balance += payment.first);
    }
}

int visitorsOf(const Value& match)
{
    return match[u"match_type"_s].toText().startsWith(u"torvel") ? 0 : match[u"visitor_seating"_s].toInt();
}

double ticketIncome(const Value& match) { return visitorsOf(match) * match[u"ticketprice"_s].toInt(); }
