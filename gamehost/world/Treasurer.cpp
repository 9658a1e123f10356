#include "gamehost/world/Treasurer.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Perks.h"
#include "gamehost/world/Sponsors.h"
#include "gamehost/world/TransferHistory.h"

#include <algorithm>

namespace {

constexpr int DaysAWeek = 7, Hour = 3600;

} // namespace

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

// The matches, sales, deals and transfers that other pages tell of stand in the cashbook too. The rest is made up:
// earlier sales, a match every other day before the first that is known, small expenses on Mondays, and each week one
// of the club's buildings.
void Treasurer::writePast(const Sponsors& sponsors)
{
    // The client's finances go back by so many days.
    constexpr int PastDays = 11 * DaysAWeek;
    constexpr int Seed = 11;
    constexpr double TicketPrice = 18;
    const double today = days::startOf(_host.time());
    const QList<Payment> costs = dailyCosts();
    Dice dice{Seed};
    Past past;
    const double fromSponsor = sponsors.income(u"inc_base"_s);
    const double firstMatchDay = addMatches(past);
    addVictories(past, sponsors);
    addBankDeals(past);
    const std::map<double, double> sales = addSales(past);
    QList<Value> buildings = this->buildings();
    for (int ago = PastDays; ago >= 0; --ago) {
        const double day = today - ago * days::Day;
        for (const Payment& cost : costs)
            past.insert({day, cost});
        past.insert({day, {fromSponsor, {u"sponsor"_s}}});
        if (!sales.contains(day))
            past.insert({day + 15 * Hour, {dice.roll(30, 60) * 100.0, {u"merchandise"_s}}});
        if (ago % 2 == 0 && day < firstMatchDay) {
            const int visitors = dice.roll(5200, 8200);
            past.insert({day + 21 * Hour, {visitors * TicketPrice, {u"tickets"_s}}});
        }
        if (day == days::startOfWeek(day))
            past.insert({day + 10 * Hour, {-900.0 - 10 * ago, {u"misc"_s}}});
        if (ago % DaysAWeek == 3 && !buildings.isEmpty()) {
            const Value kind = buildings.takeLast();
            past.insert({day + 17 * Hour,
                         {-kind[u"price_ingame"_s].toNumber(),
                          {u"building_construction"_s, u"buildingname_"_s + kind[u"name"_s].toText()}}});
        }
    }
    addTransfers(past, today - PastDays * days::Day);
    enter(past);
}

double Treasurer::addMatches(Past& past) const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    double firstDay = days::startOf(_host.time());
    for (const Value& match :
         _host.rows.matching(u"match"_s, Value::record({{u"club_1_id"_s, own}, {u"played"_s, 1}}))) {
        const double end = match[u"gmt_time"_s].toNumber() + 2 * Hour;
        firstDay = std::min(firstDay, days::startOf(end));
        for (const Payment& income : incomeOf(match))
            past.insert({end, income});
    }
    return firstDay;
}

void Treasurer::addVictories(Past& past, const Sponsors& sponsors) const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    for (const int side : {1, 2}) {
        const Value played = Value::record({{u"club_%1_id"_s.arg(side), own}, {u"played"_s, 1}});
        for (const Value& match : _host.rows.matching(u"match"_s, played)) {
            const double bonus = sponsors.bonusFor(match);
            if (bonus > 0 && leadOf(match, side) > 0)
                past.insert({match[u"gmt_time"_s].toNumber() + 2 * Hour, {bonus, {u"sponsor"_s}}});
        }
    }
}

QList<Value> Treasurer::buildings() const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    QList<Value> found;
    for (const Value& plot : _host.rows.matching(u"club_building"_s, Value::record({{u"club_id"_s, own}}))) {
        const Value kind = _host.rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s]);
        if (!kind[u"v_is_arena"_s].toBool() && kind[u"category"_s].toText() != u"decoration")
            found.append(kind);
    }
    return found;
}

void Treasurer::addBankDeals(Past& past) const
{
    for (const Value& deal : _host.rows.table(u"bank"_s)) {
        const double amount = deal[u"amount"_s].toNumber();
        const bool isLoan = deal[u"type"_s].toText() == u"loan";
        past.insert({deal[u"stamp"_s].toNumber(), {isLoan ? amount : -amount, {u"bank"_s}}});
    }
    // Of an investment that has ended only the news tell, and not when it began. Two weeks are assumed.
    for (const Value& event : _host.rows.table(u"club_user_event"_s)) {
        if (event[u"data_user_event"_s][u"name"_s].toText() != u"bank_investment")
            continue;
        const double end = event[u"active_stamp"_s].toNumber(), amount = event[u"locas"_s][u"currency"_s].toNumber();
        past.insert({end - 2 * days::Week, {-amount, {u"bank"_s}}});
        past.insert({end, {amount, {u"bank"_s}}});
    }
}

std::map<double, double> Treasurer::addSales(Past& past) const
{
    std::map<double, double> sales;
    for (const Value& figures : _host.rows.table(u"mdse_stats"_s))
        sales[figures[u"stamp"_s].toNumber()] += figures[u"revenue"_s].toNumber();
    for (const auto& [day, revenue] : sales)
        past.insert({day + 15 * Hour, {revenue, {u"merchandise"_s}}});
    return sales;
}

void Treasurer::addTransfers(Past& past, double since) const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    for (const Value& transfer : _host.rows.matching(u"transfer_history"_s, Value::record({{u"club_id"_s, own}}))) {
        const bool isSold = transfer[u"status"_s].toText() == u"sold";
        const double price = transfer[u"price"_s].toNumber(), stamp = transfer[u"stamp"_s].toNumber();
        if (stamp >= since)
            past.insert(
                {stamp, {isSold ? price : -price, {isSold ? u"player_sold"_s : u"player_bought"_s, nameOf(transfer)}}});
    }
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
