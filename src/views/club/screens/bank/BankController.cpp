#include "views/club/screens/bank/BankController.h"

#include "core/datas/DataVect.h"
#include "core/manager/PopupManager.h"
#include "game/gateway/BankGateway.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFinance.h"

static constexpr Literal LOADING = u"GetBankData";

void BankController::constructed()
{
    // With a new day some deals end, and an instalment of a loan may be due.
    _newDay.listen({this, &BankController::load});
    _newAnswer.listen(BankGateway::DEALS, {this, &BankController::load});
}

// Reads the terms, then the deals. Neither read has a function for a refusal, since the panel tells of it.
void BankController::load() { _reading.start(&BankGateway::terms, {this, &BankController::onRules}, {}, LOADING); }

void BankController::onRules(const Ref<DataVect>& records)
{
    const Ref<Data_v_config_bank> rules = records->getElement<Data_v_config_bank>();
    // An answer without terms counts as refused: the player can try again.
    if (!rules)
        return _reading.showFailure([this] { load(); });
    _rules = rules;
    // The new terms count from now on, so the player reads them at once, even if the deals are late or refused.
    dispatchEvent(Event(DATA_COMPLETE));
    loadDeals();
}

void BankController::loadDeals() { _reading.start(&BankGateway::deals, {this, &BankController::onDeals}, {}, LOADING); }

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
    loadDeals();
}

// Reads the deals anew, since the order may have been refused because this one is over. That is what the player wanted,
// and he sees it. Only if the deal still runs he reads the reason.
void BankController::onDealRefused(Kind kind, qint64 nBankId, const Ref<DataVect>& reason)
{
    const auto tell = [=](const Ref<DataVect>&) { PopupManager::showRefusal(*reason); };
    const auto onAnswer = [=, this](const Ref<DataVect>& records) {
        onDeals(records);
        if (std::ranges::count(deals(kind), nBankId, &Data_bank::bank_id) > 0)
            tell(reason);
    };
    dispatchEvent(Event(DATA_COMPLETE));
    _reading.start(&BankGateway::deals, {this, onAnswer}, {this, tell}, LOADING);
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
    send(Loan, BankGateway::redeemLoan(deal, std::min(nAmount, qint64(deal.amount))), deal.bank_id);
}

void BankController::send(Kind kind, const Order& order, qint64 nBankId)
{
    if (bIsBusy())
        return;
    const OnRefusal onNoNewDeal = {this, &BankController::onFailure};
    const OnRefusal onDealRuns =
        toldBy(this, [=, this](const Ref<DataVect>& reason) { onDealRefused(kind, nBankId, reason); });
    _writing.start(order, {this, [=, this](const Ref<DataVect>& records) { onDone(kind, nBankId, records); }},
                   nBankId == 0 ? onNoNewDeal : onDealRuns, LOADING);
    // Until the answer comes the screen offers no other deal. The answer may also have come inside start().
    if (bIsBusy())
        dispatchEvent(Event(DATA_COMPLETE));
}

// Takes over the answer to an order. It has the deal as it is now, unless that is over. An order about a running
// investment always ends it, since an investment can only be cancelled as a whole.
void BankController::onDone(Kind kind, qint64 nBankId, const Ref<DataVect>& records)
{
    QList<Ref<Data_bank>>& deals = _deals.at(kind);
    const bool bIsOver = kind == Investment && nBankId != 0;
    // An answer without rows may also stand for one that was lost, so the deals are read anew.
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

double BankController::getDeleteTax(qint64 nAmount) const
{
    return double(nAmount) / 100 * double(_rules->investment_cancel_fee);
}

// Adds a little before the decimals are cut off: a result of 23 may be computed as 22.99…, and would lose a whole unit.
qint64 BankController::percentOf(qint64 nAmount, double nPercent)
{
    constexpr double Rounding = 1e-6;
    return qint64(double(nAmount) * nPercent / 100 + Rounding);
}

qint64 BankController::getInterestTaxForValue(qint64 nAmount) const
{
    return percentOf(nAmount, _rules->loan_fee_rate);
}

qint64 BankController::getInterestForValue(qint64 nAmount) const { return percentOf(nAmount, _rules->interest_rate); }
