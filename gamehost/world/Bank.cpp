#include "gamehost/world/Bank.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int DaysPerWeek = 7;
constexpr int LoanWeeks = 8;

double weeklyCosts(double amount, double rate, int weeks) { return std::ceil(amount * (1 + rate / 100) / weeks); }

} // namespace

Bank::Bank(const Ground& ground) : _ground(ground), _purse(ground)
{
    Gateway& gateway = _ground.gateway;
    gateway.on(u"processData bank new_investment"_s, this, &Bank::invest);
    gateway.on(u"processData bank cancel_investement"_s, this, &Bank::cancelInvestment);
    gateway.on(u"processData bank new_loan"_s, this, &Bank::lend);
    gateway.on(u"processData bank redeem_loan"_s, this, &Bank::redeem);
}

bool Bank::isOffered(const Call& call, const QString& type, Answer& answer) const
{
    const Value rules = _ground.rows.row(u"v_config_bank"_s);
    const Value columns =
        Value::record({{u"type"_s, type}, {u"club_id"_s, _ground.rows.row(u"club.own"_s)[u"club_id"_s]}});
    const QString bound = type == u"loan" ? u"_loan"_s : u"_investment"_s;
    const double amount = call.parameters[u"amount"_s].toNumber();
    const bool isWithin = amount >= rules[u"min"_s + bound].toNumber() && amount <= rules[u"max"_s + bound].toNumber();
    if (!isWithin || _ground.rows.matching(u"bank"_s, columns).size() >= rules[u"max_transactions_per_type"_s].toInt())
        answer.refuse(u"text_error_general"_s);
    return answer.isOk();
}

Value Bank::add(const QString& type, double amount, double rate, int weeks) const
{
    return _ground.rows.add(u"bank"_s, Value::record({{u"type"_s, type},
                                                      {u"amount"_s, amount},
                                                      {u"interest_rate"_s, rate},
                                                      {u"duration"_s, weeks * DaysPerWeek},
                                                      {u"v_weeks"_s, weeks},
                                                      {u"stamp"_s, std::floor(_ground.time())}}));
}

Value Bank::deal(const Call& call, const QString& type) const
{
    const Value row = _ground.rows.byId(u"bank"_s, call.parameters[u"bank_id"_s]);
    return row[u"type"_s].toText() == type ? row : Value();
}

void Bank::invest(const Call& call, Answer& answer)
{
    const Value rules = _ground.rows.row(u"v_config_bank"_s);
    const int weeks = call.parameters[u"duration"_s].toInt();
    const double amount = call.parameters[u"amount"_s].toNumber();
    const QList<Value>& durations = rules[u"investment_durations"_s].items();
    const auto duration = std::find_if(durations.begin(), durations.end(),
                                       [&](const Value& offered) { return offered.toInt() == weeks; });
    if (duration == durations.end())
        return answer.refuse(u"text_error_general"_s);
    if (!isOffered(call, u"investment"_s, answer) || !_purse.pay(answer, amount))
        return;
    const double rate = rules[u"return_rates"_s].at(duration - durations.begin()).toNumber();
    Value row = add(u"investment"_s, amount, rate, weeks);
    row.set(u"v_profit"_s, std::floor(amount * rate / 100));
    answer.add(u"bank"_s, row);
}

void Bank::cancelInvestment(const Call& call, Answer& answer)
{
    const Value row = deal(call, u"investment"_s);
    if (!row.isRecord())
        return answer.refuse(u"text_error_general"_s);
    const double fee = _ground.rows.row(u"v_config_bank"_s)[u"investment_cancel_fee"_s].toNumber();
    _purse.earn(answer, std::floor(row[u"amount"_s].toNumber() * (1 - fee / 100)));
    _ground.rows.remove(u"bank"_s, row);
}

void Bank::lend(const Call& call, Answer& answer)
{
    if (!isOffered(call, u"loan"_s, answer))
        return;
    const double amount = call.parameters[u"amount"_s].toNumber();
    const double rate = _ground.rows.row(u"v_config_bank"_s)[u"interest_rate"_s].toNumber();
    Value row = add(u"loan"_s, amount, rate, LoanWeeks);
    row.set(u"v_weeklyCosts"_s, weeklyCosts(amount, rate, LoanWeeks));
    _purse.earn(answer, amount);
    answer.add(u"bank"_s, row);
}

void Bank::redeem(const Call& call, Answer& answer)
{
    Value row = deal(call, u"loan"_s);
    const double debt = row[u"amount"_s].toNumber();
    const double amount = std::min(debt, call.parameters[u"amount"_s].toNumber());
    if (!row.isRecord() || !(amount > 0))
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.pay(answer, amount))
        return;
    if (amount >= debt)
        return _ground.rows.remove(u"bank"_s, row);
    row.set(u"amount"_s, debt - amount);
    row.set(u"v_weeklyCosts"_s,
            weeklyCosts(debt - amount, row[u"interest_rate"_s].toNumber(), row[u"v_weeks"_s].toInt()));
    answer.add(u"bank"_s, row);
}
