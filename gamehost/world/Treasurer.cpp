#include "gamehost/world/Treasurer.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/TransferHistory.h"

#include <algorithm>
#include <map>

namespace {

constexpr int DaysAWeek = 7;
// What a visitor eats.
constexpr double Snack = 1.2;

} // namespace

Treasurer::Treasurer(const Ground& ground, Squads& squads) : _ground(ground), _squads(squads), _purse(ground)
{
    writePast();
}

// Wages and upkeep are named by the week.
QList<Treasurer::Payment> Treasurer::dailyCosts() const
{
    constexpr double Youth = 6000;
    const Value club = _ground.rows.row(u"club.own"_s)[u"club_id"_s];
    double players = 0, employees = 0, upkeep = 0;
    for (const Value& player : _squads.of(club))
        players += player[u"wage"_s].toInt();
    for (const Value& employee : _ground.rows.matching(u"employee"_s, Value::record({{u"status"_s, u"hired"}})))
        employees += employee[u"wage"_s].toInt();
    for (const Value& plot : _ground.rows.matching(u"club_building"_s, Value::record({{u"club_id"_s, club}})))
        upkeep += _ground.rows.byId(u"arena_building"_s, plot[u"arena_building_id"_s])[u"upkeep"_s].toInt();
    QList<Payment> costs;
    for (const auto& [weekly, category] : {std::pair{players, u"wages_players"_s},
                                           {employees, u"wages_employees"_s},
                                           {upkeep, u"building"_s},
                                           {Youth, u"youth"_s}})
        costs.append({-std::round(weekly / DaysAWeek), {category}});
    return costs;
}

void Treasurer::beginDay()
{
    for (const auto& [amount, posting] : dailyCosts())
        _purse.collect(amount, posting);
}

void Treasurer::countTickets(const Value& match)
{
    const double income = ticketIncome(match);
    _purse.collect(income, {u"tickets"_s});
    if (income > 0)
        _purse.collect(std::round(match[u"visitor_seating"_s].toInt() * Snack), {u"foodservice"_s});
}

// A match every other day, a new building each week, and the transfers that the club's history tells of.
void Treasurer::writePast()
{
    constexpr int Sheets = 11 * DaysAWeek;
    const Value own = _ground.rows.row(u"club.own"_s);
    const double today = days::startOf(_ground.time());
    const QList<Payment> costs = dailyCosts();
    Dice dice{11};
    std::multimap<double, Payment> past;
    for (int ago = Sheets; ago > 0; --ago) {
        const double day = today - ago * days::Day;
        for (const Payment& cost : costs)
            past.insert({day, cost});
        past.insert({day, {4900, {u"sponsor"_s}}});
        past.insert({day + 15 * 3600, {dice.roll(30, 60) * 100.0, {u"merchandise"_s}}});
        if (ago % 2 == 0)
            past.insert({day + 21 * 3600, {dice.roll(5200, 8200) * 18.0, {u"tickets"_s}}});
        if (ago % DaysAWeek == 3)
            past.insert({day + 17 * 3600, {-210000, {u"building_construction"_s, u"buildingname_medical_2"_s}}});
    }
    for (const Value& transfer :
         _ground.rows.matching(u"transfer_history"_s, Value::record({{u"club_id"_s, own[u"club_id"_s]}}))) {
        const bool isSold = transfer[u"status"_s].toText() == u"sold";
        const double price = transfer[u"price"_s].toNumber(), stamp = transfer[u"stamp"_s].toNumber();
        if (stamp >= today - Sheets * days::Day)
            past.insert(
                {stamp, {isSold ? price : -price, {isSold ? u"player_sold"_s : u"player_bought"_s, nameOf(transfer)}}});
    }
    double balance = own[u"money"_s].toNumber();
    for (const auto& [time, payment] : past)
        balance -= payment.first;
    double now = 0;
    const Book book({_ground.gateway, _ground.rows, [&] { return now; }});
    for (const auto& [time, payment] : past) {
        now = time;
        book.enter(payment.second, payment.first, balance += payment.first);
    }
}

// Managers who challenge each other play without visitors.
double ticketIncome(const Value& match)
{
    return match[u"match_type"_s].toText().startsWith(u"torvel")
               ? 0
               : match[u"visitor_seating"_s].toInt() * match[u"ticketprice"_s].toInt();
}
