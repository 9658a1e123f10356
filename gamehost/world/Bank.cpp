#include "gamehost/world/Bank.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/News.h"
#include "gamehost/world/Perks.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int DaysPerWeek = 7;
constexpr int LoanWeeks = 8;

constexpr Literal DIRECTOR = u"economist";
const Posting BANK{u"bank"_s}, INTEREST{u"interest"_s};

// Returns so many percent of an amount, in whole units. Rounding makes up for numbers such as 2.3, which the machine
// holds a little too low.
double percentOf(const Value& percent, double amount)
{
    constexpr double Rounding = 1e-6;
    return std::floor(amount * percent.toNumber() / 100 + Rounding);
}

// Divides what is left of a loan, and its interest, into so many instalments.
void divide(Value loan, double debt, double interest, int instalments)
{
    loan.set(u"amount"_s, debt);
    loan.set(u"host_interest"_s, interest);
    loan.set(u"v_weeklyCosts"_s, std::ceil((debt + interest) / instalments));
}

} // namespace

Bank::Bank(const Host& host, const News& news)
    : _host(host),
      _news(news),
      _purse(host),
      _directorsSkill(perks::efficiencyOf(host.rows, DIRECTOR))
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"processData bank new_investment"_s, this, &Bank::invest);
    // The misspelt name is the gateway's own.
    gateway.on(u"processData bank cancel_investement"_s, this, &Bank::cancelInvestment);
    gateway.on(u"processData bank new_loan"_s, this, &Bank::borrow);
    gateway.on(u"processData bank redeem_loan"_s, this, &Bank::payBack);
}

void Bank::moveOn()
{
    const double skill = perks::efficiencyOf(_host.rows, DIRECTOR);
    if (std::exchange(_directorsSkill, skill) == skill)
        return;
    Value rules = _host.rows.row(u"v_config_bank"_s);
    // A perfect director gets the best rate out of the bank, and nobody the usual one.
    const auto rateBetween = [skill](const Value& usual, const Value& best) {
        return std::round(10 * std::lerp(usual.toNumber(), best.toNumber(), skill)) / 10;
    };
    const QList<Value>& usual = rules[u"base_return_rates"_s].items();
    Value yields = Value::list();
    for (qsizetype index = 0; index < usual.size(); ++index)
        yields.append(rateBetween(usual[index], rules[u"host_best_return_rates"_s].at(index)));
    rules.set(u"return_rates"_s, yields);
    rules.set(u"interest_rate"_s, rateBetween(rules[u"base_interest_rate"_s], rules[u"host_best_interest_rate"_s]));
    _host.gateway.outdate(u"getElement"_s, u"v_config_bank"_s);
}

void Bank::beginDay()
{
    for (const Value& deal : _host.rows.table(u"bank"_s)) {
        const int age = ageOf(deal);
        const bool isLoan = deal[u"type"_s].toText() == u"loan";
        if (isLoan && age % DaysPerWeek == 0)
            payInstalment(deal);
        else if (!isLoan && age >= deal[u"duration"_s].toInt())
            endInvestment(deal);
    }
}

int Bank::ageOf(const Value& deal) const
{
    return int((_host.time() - days::startOf(deal[u"stamp"_s].toNumber())) / days::Day);
}

int Bank::instalmentsLeft(const Value& loan) const { return loan[u"v_weeks"_s].toInt() - ageOf(loan) / DaysPerWeek; }

void Bank::endInvestment(const Value& investment)
{
    const Value amount = investment[u"amount"_s], profit = investment[u"v_profit"_s];
    _purse.book(amount.toNumber(), BANK);
    const Value figure =
        Value::record({{u"label"_s, u"label_interest"}, {u"type"_s, u"currency"}, {u"value"_s, profit}});
    const Value reward =
        Value::record({{u"reward_type"_s, u"money"}, {u"amount"_s, profit}, {u"host_category"_s, INTEREST.category}});
    _news.tell(
        Value::record({{u"data_user_event"_s, Value::record({{u"name"_s, u"bank_investment"},
                                                             {u"category"_s, u"bank"},
                                                             {u"sticky"_s, 2},
                                                             {u"event_list_icon"_s, u"MENU__AB_BANK"},
                                                             {u"go_to"_s, u"club_bank"},
                                                             {u"go_to_label"_s, u"bank_caps"}})},
                       {u"locas"_s, Value::record({{u"currency"_s, amount}, {u"fields"_s, Value::list({figure})}})},
                       {u"v_rewards"_s, Value::list({reward})}}));
    close(investment);
}

void Bank::payInstalment(Value loan)
{
    // Today's instalment is due, and so many come later.
    const int later = std::max(instalmentsLeft(loan), 0);
    const double debt = loan[u"amount"_s].toNumber(), repaid = std::round(debt / (later + 1));
    const double interest = loan[u"v_weeklyCosts"_s].toNumber() - repaid;
    _purse.book(-repaid, BANK);
    _purse.book(-interest, INTEREST);
    if (later == 0)
        return close(loan);
    divide(loan, debt - repaid, loan[u"host_interest"_s].toNumber() - interest, later);
    _host.gateway.outdate(u"getData"_s, u"bank"_s);
}

void Bank::close(const Value& deal)
{
    _host.rows.remove(u"bank"_s, deal);
    _host.gateway.outdate(u"getData"_s, u"bank"_s);
}

bool Bank::agrees(const Call& call, const QString& type, Answer& answer) const
{
    const Value rules = _host.rows.row(u"v_config_bank"_s);
    const Value columns =
        Value::record({{u"type"_s, type}, {u"club_id"_s, _host.rows.row(u"club.own"_s)[u"club_id"_s]}});
    const QString bound = type == u"loan" ? u"_loan"_s : u"_investment"_s;
    const double amount = call.parameters[u"amount"_s].toNumber();
    const bool isWithin = amount >= rules[u"min"_s + bound].toNumber() && amount <= rules[u"max"_s + bound].toNumber();
    if (!isWithin || _host.rows.matching(u"bank"_s, columns).size() >= rules[u"max_transactions_per_type"_s].toInt())
        answer.refuse(u"text_error_general"_s);
    return answer.isOk();
}

Value Bank::add(const QString& type, double amount, const Value& interestRate, int weeks) const
{
    return _host.rows.add(u"bank"_s, Value::record({{u"type"_s, type},
                                                    {u"amount"_s, amount},
                                                    {u"interest_rate"_s, interestRate},
                                                    {u"duration"_s, weeks * DaysPerWeek},
                                                    {u"v_weeks"_s, weeks},
                                                    {u"stamp"_s, std::floor(_host.time())}}));
}

Value Bank::dealOf(const Call& call, const QString& type) const
{
    const Value row = _host.rows.byId(u"bank"_s, call.parameters[u"bank_id"_s]);
    return row[u"type"_s].toText() == type ? row : Value();
}

void Bank::invest(const Call& call, Answer& answer)
{
    const Value rules = _host.rows.row(u"v_config_bank"_s);
    const int weeks = call.parameters[u"duration"_s].toInt();
    const double amount = call.parameters[u"amount"_s].toNumber();
    const QList<Value>& durations = rules[u"investment_durations"_s].items();
    const auto duration = std::find_if(durations.begin(), durations.end(),
                                       [&](const Value& offered) { return offered.toInt() == weeks; });
    if (duration == durations.end())
        return answer.refuse(u"text_error_general"_s);
    if (!agrees(call, u"investment"_s, answer) || !_purse.pay(answer, amount, BANK))
        return;
    // Each duration has its own interest rate.
    const Value rate = rules[u"return_rates"_s].at(duration - durations.begin());
    Value row = add(u"investment"_s, amount, rate, weeks);
    row.set(u"v_profit"_s, percentOf(rate, amount));
    answer.add(u"bank"_s, row);
}

void Bank::cancelInvestment(const Call& call, Answer& answer)
{
    const Value row = dealOf(call, u"investment"_s);
    if (!row.isRecord())
        return answer.refuse(u"text_error_general"_s);
    const double amount = row[u"amount"_s].toNumber();
    const double fee = _host.rows.row(u"v_config_bank"_s)[u"investment_cancel_fee"_s].toNumber();
    _purse.earn(answer, amount, BANK);
    _purse.earn(answer, -std::round(amount * fee / 100), INTEREST);
    _host.rows.remove(u"bank"_s, row);
}

void Bank::borrow(const Call& call, Answer& answer)
{
    if (!agrees(call, u"loan"_s, answer))
        return;
    const double amount = call.parameters[u"amount"_s].toNumber();
    const Value rules = _host.rows.row(u"v_config_bank"_s), rate = rules[u"interest_rate"_s];
    const Value row = add(u"loan"_s, amount, rate, LoanWeeks);
    divide(row, amount, percentOf(rate, amount), LoanWeeks);
    _purse.earn(answer, amount, BANK);
    // The fee is paid at once, so that whoever pays the loan back soon has paid it too.
    _purse.earn(answer, -percentOf(rules[u"loan_fee_rate"_s], amount), INTEREST);
    answer.add(u"bank"_s, row);
}

void Bank::payBack(const Call& call, Answer& answer)
{
    Value row = dealOf(call, u"loan"_s);
    const double debt = row[u"amount"_s].toNumber();
    const double amount = std::min(debt, call.parameters[u"amount"_s].toNumber());
    if (!row.isRecord() || !(amount > 0))
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.pay(answer, amount, BANK))
        return;
    if (amount >= debt)
        return _host.rows.remove(u"bank"_s, row);
    // The interest shrinks with the debt, so that whoever pays sooner pays less.
    const double interest = std::round(row[u"host_interest"_s].toNumber() * (debt - amount) / debt);
    divide(row, debt - amount, interest, instalmentsLeft(row));
    answer.add(u"bank"_s, row);
}
