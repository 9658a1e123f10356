#include "views/club/screens/bank/BankController.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFinance.h"
#include "game/stores/DataStorage.h"

static constexpr Literal LOADING = u"GetBankData", BANK = u"bank";

void BankController::constructed()
{
    // Some deals end at midnight, and others have cost something.
    _newDay.listen({this, &BankController::load});
    _newAnswer.listen(BANK, {this, &BankController::load});
}

void BankController::load()
{
    const auto request = [] {
        const Data_club& club = *DataStorage::dataClub();
        return Remote::getElement(Data_v_config_bank::DATA_ID, club.club_id, club.club_db);
    };
    _read.start(request, {this, &BankController::onRules}, {}, LOADING);
}

static Ref<RPCRequest> jobsCall()
{
    const Data_club& club = *DataStorage::dataClub();
    return Remote::getElements(Data_bank::DATA_ID, club.club_db, Value::record({{u"club_id"_s, club.club_id}}));
}

void BankController::onRules(const Ref<DataVect>& records)
{
    const Ref<Data_v_config_bank> rules = records->getElement<Data_v_config_bank>();
    if (!rules)
        return _read.fails([this] { load(); });
    _rules = rules;
    loadJobs();
}

// Some have ended since.
void BankController::loadJobs()
{
    _read.start([] { return readAnew(jobsCall()); }, {this, &BankController::onJobs}, {}, LOADING);
}

void BankController::onJobs(const Ref<DataVect>& records)
{
    _jobs = {};
    _bHasJobs = true;
    for (const Ref<Data_bank>& job : records->getElements<Data_bank>()) {
        if (job->type == u"investment" || job->type == u"loan")
            _jobs.at(job->type == u"loan" ? Loan : Investment).append(job);
    }
    dispatchEvent(Event(DATA_COMPLETE));
}

void BankController::onFailure()
{
    dispatchEvent(Event(DATA_COMPLETE));
    // Perhaps the deal is over.
    loadJobs();
}

bool BankController::bMayAdd(Kind kind) const
{
    return _bHasJobs && !bIsBusy() && jobs(kind).size() < std::min<qint64>(SLOTS, _rules->max_transactions_per_type);
}

// Deals

void BankController::invest(qint64 nAmount, qint64 nWeeks)
{
    process(Investment, u"new_investment"_s, Value::record({{u"amount"_s, nAmount}, {u"duration"_s, nWeeks}}), 0);
}

void BankController::lend(qint64 nAmount) { process(Loan, u"new_loan"_s, Value::record({{u"amount"_s, nAmount}}), 0); }

void BankController::cancelInvestment(const Data_bank& job)
{
    process(Investment, u"cancel_investement"_s, Value::record({{u"bank_id"_s, job.bank_id}}), job.bank_id);
}

void BankController::redeemLoan(const Data_bank& job, qint64 nAmount)
{
    process(Loan, u"redeem_loan"_s,
            Value::record({{u"bank_id"_s, job.bank_id}, {u"amount"_s, std::min<qint64>(nAmount, job.amount)}}),
            job.bank_id);
}

// There is one more, of that amount. The others change with each week.
static Trace dealtTrace(const QList<Ref<Data_bank>>& jobs, const Value& oDeal)
{
    const auto isDone = [=, sType = oDeal.has(u"duration"_s) ? u"investment"_s : u"loan"_s,
                         nAmount = qint64(oDeal[u"amount"_s].toNumber())](const DataVect& rows) {
        return std::ranges::any_of(rows.getElements<Data_bank>(), [&](const Ref<Data_bank>& job) {
            return job->type == sType && job->amount == nAmount &&
                   std::ranges::find(jobs, job->bank_id, &Data_bank::bank_id) == jobs.end();
        });
    };
    return {jobsCall(), isDone};
}

// It is over, or that much smaller.
static Trace changedTrace(const QList<Ref<Data_bank>>& jobs, qint64 nBankId, const Value& oDeal)
{
    const auto before = std::ranges::find(jobs, nBankId, &Data_bank::bank_id);
    const qint64 nBefore = before == jobs.end() ? 0 : (*before)->amount;
    const auto isDone = [=,
                         nPaid = qint64(oDeal[u"amount"_s].toNumber())](const DataVect& rows) -> std::optional<bool> {
        const auto* now = rows.getElementById<Data_bank>(nBankId);
        if (!now || now->amount == nBefore)
            return !now;
        // A rate was paid meanwhile.
        if (now->amount != nBefore - nPaid)
            return std::nullopt;
        return true;
    };
    return {jobsCall(), isDone, u"text_look_loans"_s};
}

void BankController::process(Kind kind, const QString& sAction, Value oParams, qint64 nBankId)
{
    if (bIsBusy())
        return;
    oParams.set(u"action"_s, sAction);
    _writeCall.start(Remote::processData(Data_bank::DATA_ID, sAction, oParams),
                     nBankId == 0 ? dealtTrace(jobs(kind), oParams) : changedTrace(jobs(kind), nBankId, oParams),
                     {this, [=, this](const Ref<DataVect>& records) { onProcessed(kind, nBankId, records); }},
                     {this, &BankController::onFailure}, LOADING);
    // Nothing else can be dealt meanwhile.
    if (bIsBusy())
        dispatchEvent(Event(DATA_COMPLETE));
}

// A job that the answer does not know any more is over, and so is an investment: it is given back as a whole.
void BankController::onProcessed(Kind kind, qint64 nBankId, const Ref<DataVect>& records)
{
    QList<Ref<Data_bank>>& jobs = _jobs.at(kind);
    const bool bIsOver = kind == Investment && nBankId != 0;
    // Perhaps the answer was lost, and with it what is left.
    if (!bIsOver && records->length() == 0)
        return loadJobs();
    const Ref<Data_bank> now = bIsOver ? nullptr : records->getElement<Data_bank>();
    const auto old = std::ranges::find(jobs, nBankId, &Data_bank::bank_id);
    if (old == jobs.end() && now)
        jobs.append(now);
    else if (old != jobs.end() && now)
        *old = now;
    else if (old != jobs.end())
        jobs.erase(old);
    dispatchEvent(Event(DATA_COMPLETE));
}

// Fees

double BankController::getDeleteTax(qint64 nValue) const
{
    return double(nValue) / 100 * double(_rules->investment_cancel_fee);
}

// 2.3 is a little less for the machine, and would cost a whole unit.
qint64 BankController::getShare(qint64 nValue, double nPercent)
{
    constexpr double Rounding = 1e-6;
    return qint64(double(nValue) * nPercent / 100 + Rounding);
}

qint64 BankController::getInterestTaxForValue(qint64 nValue) const { return getShare(nValue, _rules->loan_fee_rate); }

qint64 BankController::getInterestForValue(qint64 nValue) const { return getShare(nValue, _rules->interest_rate); }
