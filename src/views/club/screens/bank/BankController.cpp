#include "views/club/screens/bank/BankController.h"

#include "core/datas/DataVect.h"
#include "game/gateway/BankGateway.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFinance.h"

static constexpr Literal LOADING = u"GetBankData";

void BankController::constructed()
{
    // With a new day some deals end, and the rate of a loan may be due.
    _newDay.listen({this, &BankController::load});
    _newAnswer.listen(BankGateway::DEALS, {this, &BankController::load});
}

void BankController::load() { _read.start(&BankGateway::terms, {this, &BankController::onRules}, {}, LOADING); }

void BankController::onRules(const Ref<DataVect>& records)
{
    const Ref<Data_v_config_bank> rules = records->getElement<Data_v_config_bank>();
    if (!rules)
        return _read.showFailure([this] { load(); });
    _rules = rules;
    loadDeals();
}

void BankController::loadDeals() { _read.start(&BankGateway::deals, {this, &BankController::onDeals}, {}, LOADING); }

void BankController::onDeals(const Ref<DataVect>& records)
{
    _deals = {};
    _bHasDeals = true;
    for (const Ref<Data_bank>& deal : records->getElements<Data_bank>()) {
        if (deal->type == u"investment" || deal->type == u"loan")
            _deals.at(deal->type == u"loan" ? Loan : Investment).append(deal);
    }
    dispatchEvent(Event(DATA_COMPLETE));
}

void BankController::onFailure()
{
    dispatchEvent(Event(DATA_COMPLETE));
    // The refused deal may be over.
    loadDeals();
}

bool BankController::bMayAdd(Kind kind) const
{
    return _bHasDeals && !bIsBusy() && deals(kind).size() < std::min<qint64>(SLOTS, _rules->max_transactions_per_type);
}

// Deals

void BankController::invest(qint64 nAmount, qint64 nWeeks)
{
    send(Investment, BankGateway::invest(nAmount, nWeeks, deals(Investment)), 0);
}

void BankController::borrow(qint64 nAmount) { send(Loan, BankGateway::borrow(nAmount, deals(Loan)), 0); }

void BankController::cancelInvestment(const Data_bank& deal)
{
    send(Investment, BankGateway::cancelInvestment(deal), deal.bank_id);
}

void BankController::redeemLoan(const Data_bank& deal, qint64 nAmount)
{
    send(Loan, BankGateway::redeemLoan(deal, std::min(nAmount, deal.amount)), deal.bank_id);
}

void BankController::send(Kind kind, const Order& order, qint64 nBankId)
{
    if (bIsBusy())
        return;
    _writeCall.start(order, {this, [=, this](const Ref<DataVect>& records) { onProcessed(kind, nBankId, records); }},
                     {this, &BankController::onFailure}, LOADING);
    // The screen hears that nothing else can be dealt meanwhile.
    if (bIsBusy())
        dispatchEvent(Event(DATA_COMPLETE));
}

// Takes over the answer to an order, which has the deal as it is now, or lacks one that is over. An order about a
// running investment always ends it, since it can only be cancelled as a whole.
void BankController::onProcessed(Kind kind, qint64 nBankId, const Ref<DataVect>& records)
{
    QList<Ref<Data_bank>>& deals = _deals.at(kind);
    const bool bIsOver = kind == Investment && nBankId != 0;
    // Without rows the answer was lost, and with it what is left of the loan.
    if (!bIsOver && records->length() == 0)
        return loadDeals();
    const Ref<Data_bank> now = bIsOver ? nullptr : records->getElement<Data_bank>();
    const auto old = std::ranges::find(deals, nBankId, &Data_bank::bank_id);
    if (old == deals.end() && now)
        deals.append(now);
    else if (old != deals.end() && now)
        *old = now;
    else if (old != deals.end())
        deals.erase(old);
    dispatchEvent(Event(DATA_COMPLETE));
}

// Fees

double BankController::getDeleteTax(qint64 nValue) const
{
    return double(nValue) / 100 * double(_rules->investment_cancel_fee);
}

// Adds a little before the decimals are cut off: a result of 23 may be computed as 22.99…, and would lose a whole unit.
qint64 BankController::getShare(qint64 nValue, double nPercent)
{
    constexpr double Rounding = 1e-6;
    return qint64(double(nValue) * nPercent / 100 + Rounding);
}

qint64 BankController::getInterestTaxForValue(qint64 nValue) const { return getShare(nValue, _rules->loan_fee_rate); }

qint64 BankController::getInterestForValue(qint64 nValue) const { return getShare(nValue, _rules->interest_rate); }
