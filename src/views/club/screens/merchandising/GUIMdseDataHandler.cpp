#include "views/club/screens/merchandising/GUIMdseDataHandler.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/OrderLine.h"
#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/Places.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMatch.h"
#include "game/records/DataMerchandising.h"
#include "game/records/ResultOf.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/ResetSingles.h"

// Under which a list has what belongs to a product.
static QString keyOf(qint64 nProductId) { return u"type_%1"_s.arg(nProductId); }

static qint64 endOf(const Data_mdse_job& job) { return job.start_stamp + job.duration_reduced; }

void GUIMdseDataHandler::constructed()
{
    endsWithReset(this);
    NotificationSystem* const news = NotificationSystem::getInstance();
    const auto follow = [&]<class News, class Row>(Row (News::*row)() const) {
        news->addEventListener(News::TYPE, {this, [=, this](const News& event) { take((event.*row)()); }});
    };
    follow(&GameNotificationEventMdseConfig::dataConfigMdse);
    follow(&GameNotificationEventMdseJob::dataJob);
    follow(&GameNotificationEventMdseRack::dataRack);
    follow(&GameNotificationEventMdseSellingPrice::dataSellingPrice);
    follow(&GameNotificationEventMdseClubProducts::dataClubProducts);
    news->addEventListener(GameNotificationEventCacheControlGetDataMdse::TYPE, {this, &GUIMdseDataHandler::onOutdated});
    OrderLine::getInstance()->whenLeaving({this, [this] {
                                               for (const Step& step : std::exchange(_steps, {}))
                                                   step();
                                           }});
}

void GUIMdseDataHandler::onOutdated(const GameNotificationEventCacheControlGetDataMdse& event)
{
    if (!event.data()->isAbout({u"mdse_factory_removed", u"mdse_factory_updated", u"mdse_shop_removed",
                                u"mdse_shop_updated", u"mdse_sales_updated", u"mdse_production_updated"}))
        return;
    // The action is none that a read has.
    RemoteServiceCache::getInstance()->deleteCall(RemoteService::GET_DATA, {u"mdse"});
    outdated();
}

// Adds whose products they are, and what else belongs to a call.
static Value ofClub(Value oParams, const Value& oMore)
{
    const Data_club& club = *DataStorage::dataClub();
    oParams.set(u"club_id"_s, club.club_id);
    oParams.set(u"club_db"_s, club.club_db);
    for (const auto& [sName, value] : oMore.members())
        oParams.set(sName, value);
    return oParams;
}

// Reading

Ref<RPCRequest> GUIMdseDataHandler::request(const QString& sAction, const Value& oMore)
{
    return Remote::getData(u"mdse"_s, ofClub(Value::record({{u"action"_s, sAction}}), oMore));
}

void GUIMdseDataHandler::setData(const DataVect& records)
{
    const auto* const result = records.getElement<Data_result>();
    if (!result)
        return;
    const Value& all = result->value;
    if (all.has(u"config"_s)) {
        _config = newRecord<Data_v_config_mdse>(all[u"config"_s]);
        // With it all begins anew.
        _prices.clear();
        _bHasShop = false;
    }
    if (all.has(u"fac_jobs"_s))
        _jobs = newRecords<Data_mdse_job>(all[u"fac_jobs"_s]);
    for (const auto& [sKey, nPrice] : all[u"shop_prices"_s].members())
        _prices[sKey.section(u'_', 1).toLongLong()] = nPrice.toUInt();
    if (all.has(u"shop_racks"_s)) {
        _racks = newRecords<Data_mdse_rack>(all[u"shop_racks"_s]);
        _bHasShop = true;
    }
    if (all.has(u"club_products"_s))
        _overview = newRecord<Data_v_mdse_club_products>(all[u"club_products"_s]);
    changed();
}

template <class Row>
static void replace(QList<Ref<Row>>& rows, const Ref<Row>& now, bool bIsGone)
{
    rows.removeIf([&](const Ref<Row>& old) { return old->id() == now->id(); });
    if (!bIsGone)
        rows.append(now);
}

void GUIMdseDataHandler::take(const Ref<Data>& record)
{
    if (const Ref<Data_mdse_job> job = as<Data_mdse_job>(record))
        replace(_jobs, job, job->v_deleted || job->v_finished);
    else if (const Ref<Data_mdse_rack> rack = as<Data_mdse_rack>(record))
        replace(_racks, rack, rack->v_deleted);
    else if (const auto* price = as<Data_mdse_selling_price>(record))
        takePrice(*price);
    else if (const Ref<Data_v_config_mdse> config = as<Data_v_config_mdse>(record))
        _config = config;
    else if (const Ref<Data_v_mdse_club_products> overview = as<Data_v_mdse_club_products>(record))
        _overview = overview;
    changed();
}

void GUIMdseDataHandler::takePrice(const Data_mdse_selling_price& price)
{
    _prices[price.mdse_product_type_id] = price.price;
    // What he has chosen holds now.
    if (price.mdse_product_type_id == _nSelected && price.price == nChosenPrice)
        nChosenPrice = 0;
}

// Products, jobs and racks

const Data_v_config_mdse& GUIMdseDataHandler::config() const { return *_config; }
const Data_v_mdse_club_products& GUIMdseDataHandler::overview() const { return *_overview; }

QList<MdseProduct> GUIMdseDataHandler::products() const
{
    const auto types = _overview->club_product_types->getElements<Data_mdse_product_type>();
    QList<MdseProduct> owned, others;
    for (const Value& name : _config->all_product_types.values()) {
        const QString sName = name.toText();
        const auto type = std::ranges::find(types, sName, &Data_mdse_product_type::name);
        if (type == types.end())
            others.append({.sName = sName});
        else
            owned.append(product((*type)->mdse_product_type_id));
    }
    return owned + others;
}

MdseProduct GUIMdseDataHandler::product(qint64 nId) const
{
    const auto ofProduct = [nId]<class Row>(const QList<Ref<Row>>& rows) -> Ref<Row> {
        const auto found = std::ranges::find(rows, nId, &Row::mdse_product_type_id);
        return found == rows.end() ? nullptr : *found;
    };
    MdseProduct product{.nId = nId};
    product.type = ofProduct(_overview->club_product_types->getElements<Data_mdse_product_type>());
    if (!product.type)
        return product;
    product.sName = product.type->name;
    product.nBasePrice = product.type->base_price;
    const qint64 nPrice = _prices.value(nId);
    product.nPrice = nPrice > 0 ? nPrice : product.nBasePrice;
    product.nInStock = _overview->club_product_stock[keyOf(nId)].toUInt();
    if (const auto demand = ofProduct(_overview->club_product_demand->getElements<Data_mdse_product_demand>())) {
        product.nDemand = int(demand->v_demand);
        product.nDemandTendency = demand->v_demand_tendency;
    }
    const Value oQuantity = _config->factory_quantity_credentials[keyOf(nId)];
    product.nPerHour = oQuantity[u"per_hour"_s].toUInt();
    product.nCost = oQuantity[u"cost"_s].toUInt();
    return product;
}

Ref<Data_mdse_job> GUIMdseDataHandler::jobIn(int nSlot) const
{
    const auto found = std::ranges::find(_jobs, nSlot, &Data_mdse_job::slot);
    return found == _jobs.end() ? nullptr : *found;
}

Ref<Data_mdse_rack> GUIMdseDataHandler::rackAt(int nPosition) const
{
    const auto found = std::ranges::find(_racks, nPosition, &Data_mdse_rack::position);
    return found == _racks.end() ? nullptr : *found;
}

int GUIMdseDataHandler::nSlots() const { return placesFor(_config->factory_job_slots, MOST_SLOTS); }

int GUIMdseDataHandler::nRacks() const
{
    constexpr int Most = 20;
    return placesFor(_config->shop_rack_size, Most);
}

int GUIMdseDataHandler::nFreeSlot() const
{
    for (int nSlot = 0; nSlot < nSlots(); ++nSlot)
        if (!jobIn(nSlot))
            return nSlot;
    return -1;
}

int GUIMdseDataHandler::nPositionOf(qint64 nProductId) const
{
    for (int nPosition = 0; nPosition < nRacks(); ++nPosition)
        if (const Ref<Data_mdse_rack> rack = rackAt(nPosition); rack && rack->mdse_product_type_id == nProductId)
            return nPosition;
    return -1;
}

int GUIMdseDataHandler::nFreePosition() const
{
    for (int nPosition = 0; nPosition < nRacks(); ++nPosition)
        if (!rackAt(nPosition))
            return nPosition;
    return -1;
}

void GUIMdseDataHandler::select(qint64 nProductId)
{
    if (std::exchange(_nSelected, nProductId) == nProductId)
        return;
    nChosenPrice = 0;
    dispatchEvent(Event(CHANGED));
}

// The factory

static qint64 now() { return RemoteServiceTime::getInstance()->getTime(); }

// What is read for it is shown at once, so that no button stays open beside what was there before.
static Trace trace(const std::function<std::optional<bool>(const Value& jobs, const Value& racks)>& isDone)
{
    return {GUIMdseDataHandler::request(u"getInitial"_s),
            [=](const DataVect& records) {
                GUIMdseDataHandler::getInstance()->setData(records);
                const Value oAll = resultOf(records);
                return isDone(oAll[u"fac_jobs"_s], oAll[u"shop_racks"_s]);
            },
            u"text_look_factory"_s};
}

// The row that has this number in a column; undefined when there is none.
static Value rowWith(const Value& rows, const QString& sColumn, qint64 nNumber)
{
    for (const Value& row : rows.values())
        if (row[sColumn].toUInt() == nNumber)
            return row;
    return {};
}

void GUIMdseDataHandler::produce(qint64 nProductId, qint64 nDuration)
{
    const int nSlot = nFreeSlot();
    if (bIsBusy() || nSlot < 0)
        return;
    process(u"start_job"_s,
            Value::record({{u"mdse_product_type_id"_s, nProductId}, {u"duration"_s, nDuration}, {u"slot"_s, nSlot}}),
            trace([=, nEnd = now() + nDuration](const Value& jobs, const Value&) -> std::optional<bool> {
                const bool bIsThere = rowWith(jobs, u"slot"_s, nSlot)[u"mdse_product_type_id"_s].toInt() == nProductId;
                if (!bIsThere && now() >= nEnd)
                    return std::nullopt;
                return bIsThere;
            }));
}

// It may have ended while the player was being asked.
bool GUIMdseDataHandler::mayChange(const Data_mdse_job& job) const
{
    const Ref<Data_mdse_job> now = jobIn(int(job.slot));
    return !bIsBusy() && now && now->mdse_job_id == job.mdse_job_id;
}

void GUIMdseDataHandler::cancelJob(const Data_mdse_job& job)
{
    if (!mayChange(job))
        return;
    const qint64 nId = job.mdse_job_id;
    process(u"cancel_job"_s, Value::record({{u"mdse_job_id"_s, nId}}),
            trace([=, nEnd = endOf(job)](const Value& jobs, const Value&) -> std::optional<bool> {
                const bool bIsGone = !rowWith(jobs, u"mdse_job_id"_s, nId).isRecord();
                if (bIsGone && now() >= nEnd)
                    return std::nullopt;
                return bIsGone;
            }));
}

void GUIMdseDataHandler::accelerateJob(const Data_mdse_job& job)
{
    if (!mayChange(job))
        return busy();
    write(Remote::setElement(Data_mdse_job::DATA_ID, job.mdse_job_id, u"accelerate"_s, ofClub(Value::record(), {})),
          trace([nId = job.mdse_job_id, nEnd = endOf(job)](const Value& jobs, const Value&) -> std::optional<bool> {
              const Value row = rowWith(jobs, u"mdse_job_id"_s, nId);
              const qint64 nNewEnd = row.isRecord() ? endOf(*newRecord<Data_mdse_job>(row)) : 0;
              // The supervisor has begun it again.
              if (nNewEnd > nEnd)
                  return std::nullopt;
              return nNewEnd < nEnd;
          }));
}

void GUIMdseDataHandler::finishJobs()
{
    // For the server it may end a little later, or the line was down.
    constexpr qint64 Pause = 60;
    const qint64 nNow = now();
    for (const Ref<Data_mdse_job>& job : _jobs) {
        if (_finishing.isRunning() || nNow <= endOf(*job) || nNow < _finished.value(job->id()) + Pause)
            continue;
        _finished.insert(job->id(), nNow);
        // Nobody has asked for it, so nobody needs to read that there is nothing to finish.
        _finishing.start(Remote::processData(u"mdse"_s, u"finish"_s,
                                             ofClub(Value::record(), Value::record({{u"nId"_s, job->mdse_job_id}}))),
                         Trace::again(), {this, [this](const Ref<DataVect>& records) { onDone(*records); }},
                         untold(this, [this] { outdated(); }));
        return;
    }
}

// The shop

void GUIMdseDataHandler::move(qint64 nProductId, int nFrom, int nTo)
{
    if (bIsBusy() || nFrom == nTo)
        return;
    const Ref<Data_mdse_rack> rack = rackAt(nFrom), there = rackAt(nTo);
    const bool bIsSame = there && there->mdse_product_type_id == nProductId;
    // Two racks of a kind look alike when they have changed places.
    if (rack && bIsSame)
        return changed();
    if (rack && nTo >= 0)
        return process(u"switch_selling"_s,
                       Value::record({{u"nId"_s, rack->mdse_rack_id},
                                      {u"mdse_product_type_id"_s, nProductId},
                                      {u"nRackSlotPos_stop"_s, nFrom},
                                      {u"nRackSlotPos_start"_s, nTo}}),
                       trace([=](const Value&, const Value& racks) {
                           return rowWith(racks, u"position"_s, nTo)[u"mdse_product_type_id"_s].toInt() == nProductId;
                       }));
    if (bIsSame)
        return refill(nTo);
    // What was there goes into the store first.
    for (int nPosition : {nFrom, nTo})
        if (rackAt(nPosition))
            _steps.append([=, this] { stopSelling(nPosition); });
    if (nTo >= 0)
        _steps.append([=, this] { startSelling(nProductId, nTo); });
    next();
}

void GUIMdseDataHandler::startSelling(qint64 nProductId, int nPosition)
{
    process(u"start_selling"_s,
            Value::record({{u"mdse_product_type_id"_s, nProductId},
                           {u"position"_s, nPosition},
                           {u"price"_s, product(nProductId).nPrice}}),
            trace([=](const Value&, const Value& racks) {
                return rowWith(racks, u"position"_s, nPosition)[u"mdse_product_type_id"_s].toInt() == nProductId;
            }));
}

void GUIMdseDataHandler::refill(int nPosition)
{
    if (const Ref<Data_mdse_rack> rack = rackAt(nPosition))
        process(u"manual_refill"_s,
                Value::record({{u"nId"_s, rack->mdse_rack_id},
                               {u"mdse_product_type_id"_s, rack->mdse_product_type_id},
                               {u"mdse_rack_id_source"_s, 0}}),
                Trace::again());
}

void GUIMdseDataHandler::stopSelling(int nPosition)
{
    if (const Ref<Data_mdse_rack> rack = rackAt(nPosition))
        process(u"stop_selling"_s, Value::record({{u"nId"_s, rack->mdse_rack_id}}),
                trace([nId = rack->mdse_rack_id](const Value&, const Value& racks) {
                    return !rowWith(racks, u"mdse_rack_id"_s, nId).isRecord();
                }));
}

void GUIMdseDataHandler::setPrice(qint64 nProductId, qint64 nPrice)
{
    if (!bIsBusy())
        process(u"update_selling_price"_s,
                Value::record({{u"mdse_product_type_id"_s, nProductId}, {u"price"_s, nPrice}}), Trace::again());
}

// Writing

void GUIMdseDataHandler::next()
{
    while (!_writing.isRunning() && !_steps.isEmpty())
        _steps.takeFirst()();
}

void GUIMdseDataHandler::process(const QString& sAction, const Value& oParams, const Trace& trace)
{
    write(Remote::processData(u"mdse"_s, sAction, ofClub(Value::record(), oParams)), trace);
}

void GUIMdseDataHandler::write(const Ref<RPCRequest>& request, const Trace& trace)
{
    _writing.start(request, trace, {this, [this](const Ref<DataVect>& records) { onDone(*records); }},
                   {this, &GUIMdseDataHandler::onRefused}, u"MDSE_IO_Request"_s);
    busy();
}

void GUIMdseDataHandler::onDone(const DataVect& records)
{
    for (const Ref<Data>& record : records.vectData())
        take(record);
    // The answer was lost, and with it what has changed.
    if (records.length() == 0)
        outdated();
    next();
    changed();
    busy();
}

// Everything shows again what the server has.
void GUIMdseDataHandler::onRefused()
{
    _steps.clear();
    outdated();
    changed();
    busy();
}
