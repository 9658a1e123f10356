#include "game/gateway/BankGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/gateway/ClubParameters.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFinance.h"
#include "game/stores/DataStorage.h"

namespace {

Ref<RPCRequest> process(const QString& sAction, Value oParams)
{
    // The bank also wants the action among the parameters.
    oParams.set(u"action"_s, sAction);
    return Remote::processData(Data_bank::DATA_ID, sAction, oParams);
}

// Returns the trace of a new deal: there is one of that kind and amount which is none of the others.
Trace dealt(const QString& sType, qint64 nAmount, const QList<Ref<Data_bank>>& others)
{
    const auto isDone = [=](const DataVect& rows) {
        return std::ranges::any_of(rows.getElements<Data_bank>(), [&](const Ref<Data_bank>& deal) {
            return deal->type == sType && deal->amount == nAmount &&
                   std::ranges::find(others, deal->bank_id, &Data_bank::bank_id) == others.end();
        });
    };
    return {BankGateway::deals(), isDone};
}

// Returns the trace of a repayment: the deal is over, or smaller by what was paid.
Trace paidBack(const Data_bank& deal, qint64 nPaid)
{
    const auto isDone = [=, nId = deal.bank_id, nBefore = deal.amount](const DataVect& rows) -> std::optional<bool> {
        const auto* now = rows.getElementById<Data_bank>(nId);
        if (!now)
            return true;
        if (now->amount == nBefore)
            return false;
        if (now->amount == nBefore - nPaid)
            return true;
        // An instalment of the loan was paid meanwhile, so nobody can tell. The player has to look himself.
        return std::nullopt;
    };
    return {BankGateway::deals(), isDone, u"text_look_loans"_s};
}

} // namespace

Ref<RPCRequest> BankGateway::terms()
{
    const Data_club& club = *DataStorage::dataClub();
    return Remote::getElement(Data_v_config_bank::DATA_ID, club.club_id, club.club_db);
}

// Asks anew each time, since deals end by themselves.
Ref<RPCRequest> BankGateway::deals() { return readAnew(rowsOf(*DataStorage::dataClub(), Data_bank::DATA_ID)); }

Order BankGateway::invest(qint64 nAmount, qint64 nWeeks, const QList<Ref<Data_bank>>& others)
{
    return {process(u"new_investment"_s, Value::record({{u"amount"_s, nAmount}, {u"duration"_s, nWeeks}})),
            dealt(u"investment"_s, nAmount, others)};
}

Order BankGateway::borrow(qint64 nAmount, const QList<Ref<Data_bank>>& others)
{
    return {process(u"new_loan"_s, Value::record({{u"amount"_s, nAmount}})), dealt(u"loan"_s, nAmount, others)};
}

Order BankGateway::cancelInvestment(const Data_bank& investment)
{
    // An investment can't shrink. It ends as a whole.
    constexpr qint64 NoPart = 0;
    // The gateway spells the action like this.
    return {process(u"cancel_investement"_s, Value::record({{u"bank_id"_s, investment.bank_id}})),
            paidBack(investment, NoPart)};
}

Order BankGateway::redeemLoan(const Data_bank& loan, qint64 nAmount)
{
    return {process(u"redeem_loan"_s, Value::record({{u"bank_id"_s, loan.bank_id}, {u"amount"_s, nAmount}})),
            paidBack(loan, nAmount)};
}
