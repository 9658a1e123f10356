#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "game/news/NewAnswer.h"
#include "game/news/NewDay.h"
#include "look/controls/PanelRead.h"
#include "runtime/base/Event.h"

class Data_bank;
class Data_v_config_bank;

// What the club has invested and borrowed, and on which terms. A running investment or loan is called a deal.
class BankController : public EventDispatcher {
public:
    // Tells that the terms have come, that the deals have come or changed, that an order is on its way, or that one was
    // refused.
    static constexpr Literal DATA_COMPLETE = u"data_complete";

    enum Kind { Investment, Loan };
    // The number of places for deals of each kind.
    static constexpr int SLOTS = 4;

    // Returns the read of terms and deals. The owner tells it in which panel to show that it loads or was refused.
    PanelRead& reading() { return _reading; }
    void load();
    // Returns the bank's terms; nullptr before the first DATA_COMPLETE.
    const Ref<Data_v_config_bank>& rules() const { return _rules; }
    bool bHasDeals() const { return _bHasDeals; }
    const QList<Ref<Data_bank>>& deals(Kind kind) const { return _deals.at(kind); }
    // Whether there is room for another deal of that kind, and no order on its way.
    bool bMayAdd(Kind kind) const;
    bool bIsBusy() const { return _writing.isRunning(); }

    void invest(qint64 nAmount, qint64 nWeeks);
    void borrow(qint64 nAmount);
    void cancelInvestment(const Data_bank& deal);
    // Pays back a part of the loan, and no more than is owed.
    void redeemLoan(const Data_bank& deal, qint64 nAmount);

    // Returns the fee for cancelling an investment of that amount. Unlike the amounts below it may have decimals.
    double getDeleteTax(qint64 nAmount) const;
    // Returns so many per cent of an amount, in whole units.
    static qint64 percentOf(qint64 nAmount, double nPercent);
    // Returns the fee for taking a loan of that amount.
    qint64 getInterestTaxForValue(qint64 nAmount) const;
    // Returns the interest on a loan of that amount.
    qint64 getInterestForValue(qint64 nAmount) const;

protected:
    void constructed() override;

private:
    void onRules(const Ref<DataVect>& records);
    void loadDeals();
    void onDeals(const Ref<DataVect>& records);
    void onFailure();
    void onDealRefused(Kind kind, qint64 nBankId, const Ref<DataVect>& reason);
    // Sends an order about a deal. nBankId is 0 for a new one.
    void send(Kind kind, const Order& order, qint64 nBankId);
    void onDone(Kind kind, qint64 nBankId, const Ref<DataVect>& records);

    Ref<Data_v_config_bank> _rules;
    std::array<QList<Ref<Data_bank>>, 2> _deals;
    bool _bHasDeals = false;
    PanelRead _reading;
    PendingWrite _writing;
    NewDay _newDay;
    NewAnswer _newAnswer;
};
