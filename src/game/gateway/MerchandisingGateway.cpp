#include "game/gateway/MerchandisingGateway.h"

#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/timer/RemoteServiceTime.h"
#include "game/gateway/ClubParameters.h"
#include "game/records/DataMerchandising.h"
#include "game/records/ResultOf.h"

namespace {

constexpr Literal Merchandise = u"mdse";

Value joined(Value oParams, const Value& oMore)
{
    for (const auto& [sName, value] : oMore.members())
        oParams.set(sName, value);
    return oParams;
}

Ref<RPCRequest> read(const Literal& sAction, const Value& oMore = {})
{
    return Remote::getData(Merchandise, joined(withOwnClub(Value::record({{u"action"_s, sAction}})), oMore));
}

Ref<RPCRequest> process(const Literal& sAction, const Value& oParams)
{
    return Remote::processData(Merchandise, sAction, joined(withOwnClub(), oParams));
}

qint64 now() { return RemoteServiceTime::getInstance()->getTime(); }

// Tells by some rows whether an order was done; std::nullopt where they can't tell.
using IsDone = std::function<std::optional<bool>(const Value& rows)>;

// Returns a trace that reads an answer, and looks at the rows that stand there under the name sRows.
Trace traceIn(const Ref<RPCRequest>& read, const QString& sRows, const IsDone& isDone)
{
    return {read, [=](const DataVect& records) { return isDone(resultOf(records)[sRows]); }, u"text_look_factory"_s};
}

Trace byJobs(const IsDone& isDone) { return traceIn(MerchandisingGateway::everything(), u"fac_jobs"_s, isDone); }

Trace byRacks(const IsDone& isDone) { return traceIn(MerchandisingGateway::shop(), u"shop_racks"_s, isDone); }

// Returns the row that has this number in a column; an undefined value when there is none.
Value rowWith(const Value& rows, const QString& sColumn, qint64 nNumber)
{
    for (const Value& row : rows.values())
        if (row[sColumn].toUInt() == nNumber)
            return row;
    return {};
}

// Returns the trace of a product that is put on sale: its rack stands at that position.
Trace onSaleAt(int nPosition, qint64 nProduct)
{
    return byRacks([=](const Value& racks) {
        return rowWith(racks, u"position"_s, nPosition)[u"mdse_product_type_id"_s].toInt() == nProduct;
    });
}

} // namespace

Ref<RPCRequest> MerchandisingGateway::everything() { return read(u"getInitial"); }

Ref<RPCRequest> MerchandisingGateway::shop() { return read(u"getShopData"); }

Ref<RPCRequest> MerchandisingGateway::sales() { return read(u"getChartData"); }

Ref<RPCRequest> MerchandisingGateway::balance(int nDays, qint64 nProduct)
{
    return read(u"getBalanceData", Value::record({{u"depth"_s, nDays}, {u"mdse_product_type_id"_s, nProduct}}));
}

void MerchandisingGateway::forget()
{
    RemoteServiceCache::getInstance()->deleteCall(RemoteService::GET_DATA, {Merchandise});
}

// The factory

Order MerchandisingGateway::produce(qint64 nProduct, qint64 nDuration, int nSlot)
{
    const auto isDone = [=, nEnd = now() + nDuration](const Value& jobs) -> std::optional<bool> {
        const bool bIsThere = rowWith(jobs, u"slot"_s, nSlot)[u"mdse_product_type_id"_s].toInt() == nProduct;
        // The job may have ended meanwhile.
        if (!bIsThere && now() >= nEnd)
            return std::nullopt;
        return bIsThere;
    };
    return {
        process(u"start_job",
                Value::record({{u"mdse_product_type_id"_s, nProduct}, {u"duration"_s, nDuration}, {u"slot"_s, nSlot}})),
        byJobs(isDone)};
}

Order MerchandisingGateway::cancelJob(const Data_mdse_job& job)
{
    const auto isDone = [nId = job.mdse_job_id, nEnd = job.nEnd()](const Value& jobs) -> std::optional<bool> {
        const bool bIsGone = !rowWith(jobs, u"mdse_job_id"_s, nId).isRecord();
        // The job may have ended by itself.
        if (bIsGone && now() >= nEnd)
            return std::nullopt;
        return bIsGone;
    };
    return {process(u"cancel_job", Value::record({{u"mdse_job_id"_s, job.mdse_job_id}})), byJobs(isDone)};
}

Order MerchandisingGateway::accelerateJob(const Data_mdse_job& job)
{
    const auto isDone = [nId = job.mdse_job_id, nEnd = job.nEnd()](const Value& jobs) -> std::optional<bool> {
        const Value row = rowWith(jobs, u"mdse_job_id"_s, nId);
        // Without a row the job is over, and nothing is left to speed up. That counts as done.
        const qint64 nNewEnd = row.isRecord() ? newRecord<Data_mdse_job>(row)->nEnd() : 0;
        // The job has ended meanwhile, and the supervisor has started it anew.
        if (nNewEnd > nEnd)
            return std::nullopt;
        return nNewEnd < nEnd;
    };
    return {Remote::setElement(Data_mdse_job::DATA_ID, job.mdse_job_id, u"accelerate"_s, withOwnClub()),
            byJobs(isDone)};
}

Order MerchandisingGateway::finishJob(const Data_mdse_job& job)
{
    return {process(u"finish", Value::record({{u"nId"_s, job.mdse_job_id}})), Trace::sendAgain()};
}

// The shop

Order MerchandisingGateway::startSelling(qint64 nProduct, int nPosition, qint64 nPrice)
{
    return {process(u"start_selling",
                    Value::record(
                        {{u"mdse_product_type_id"_s, nProduct}, {u"position"_s, nPosition}, {u"price"_s, nPrice}})),
            onSaleAt(nPosition, nProduct)};
}

Order MerchandisingGateway::stopSelling(const Data_mdse_rack& rack)
{
    return {process(u"stop_selling", Value::record({{u"nId"_s, rack.mdse_rack_id}})),
            byRacks([nId = rack.mdse_rack_id](const Value& racks) {
                return !rowWith(racks, u"mdse_rack_id"_s, nId).isRecord();
            })};
}

Order MerchandisingGateway::move(const Data_mdse_rack& rack, qint64 nProduct, int nFrom, int nTo)
{
    return {process(u"switch_selling", Value::record({{u"nId"_s, rack.mdse_rack_id},
                                                      {u"mdse_product_type_id"_s, nProduct},
                                                      {u"sType"_s, u"group_id_mdse_tab"},
                                                      {u"nRackSlotPos_stop"_s, nFrom},
                                                      {u"nRackSlotPos_start"_s, nTo}})),
            onSaleAt(nTo, nProduct)};
}

Order MerchandisingGateway::refill(const Data_mdse_rack& rack)
{
    // With the source 0 the goods come from the stock, and from no other rack.
    return {process(u"manual_refill", Value::record({{u"nId"_s, rack.mdse_rack_id},
                                                     {u"mdse_product_type_id"_s, rack.mdse_product_type_id},
                                                     {u"mdse_rack_id_source"_s, 0}})),
            Trace::sendAgain()};
}

Order MerchandisingGateway::setPrice(qint64 nProduct, qint64 nPrice)
{
    return {
        process(u"update_selling_price", Value::record({{u"mdse_product_type_id"_s, nProduct}, {u"price"_s, nPrice}})),
        Trace::sendAgain()};
}
