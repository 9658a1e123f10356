#include "views/club/screens/merchandising/GUIMdseDataHandler.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/OrderQueue.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/Places.h"
#include "game/gateway/MerchandisingGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMatch.h"
#include "game/records/DataMerchandising.h"
#include "runtime/base/ResetSingles.h"
#include "views/club/screens/merchandising/GUIDragTargetSlotMdse.h"

// Returns the key under which the gateway's lists have what belongs to a product.
static QString keyOf(qint64 nProductId) { return u"type_%1"_s.arg(nProductId); }

void GUIMdseDataHandler::constructed()
{
    endsWithReset(this);
    NotificationSystem* const news = NotificationSystem::getInstance();
    // Listens for one kind of news, and takes over the record that they bring. `row` is their function that returns it.
    const auto takeOverNews = [&]<class News, class Row>(Row (News::*row)() const) {
        news->addEventListener(News::TYPE, {this, [=, this](const News& event) { takeOver((event.*row)()); }});
    };
    takeOverNews(&GameNotificationEventMdseConfig::dataConfigMdse);
    takeOverNews(&GameNotificationEventMdseJob::dataJob);
    takeOverNews(&GameNotificationEventMdseRack::dataRack);
    takeOverNews(&GameNotificationEventMdseSellingPrice::dataSellingPrice);
    takeOverNews(&GameNotificationEventMdseClubProducts::dataClubProducts);
    news->addEventListener(GameNotificationEventCacheControlGetDataMdse::TYPE, {this, &GUIMdseDataHandler::onOutdated});
    // The steps that are left go out together before the player logs out or goes to another club.
    OrderQueue::getInstance()->whenLeaving({this, [this] {
                                                for (const Step& step : std::exchange(_steps, {}))
                                                    step();
                                            }});
}

void GUIMdseDataHandler::onOutdated(const GameNotificationEventCacheControlGetDataMdse& event)
{
    if (!event.data()->isAbout({u"mdse_factory_removed", u"mdse_factory_updated", u"mdse_shop_removed",
                                u"mdse_shop_updated", u"mdse_sales_updated", u"mdse_production_updated"}))
        return;
    // These news name what has changed, and no read. So the answers that are kept don't end by themselves.
    MerchandisingGateway::forget();
    tellOutdated();
}

// Reading

void GUIMdseDataHandler::setData(const DataVect& records)
{
    const auto* const result = records.getElement<Data_result>();
    if (!result)
        return;
    const Value& all = result->value;
    if (all.has(u"config"_s)) {
        _config = newRecord<Data_v_config_mdse>(all[u"config"_s]);
        // An answer with the settings brings the whole shop anew.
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
    tellSoon();
}

template <class Row>
static void replace(QList<Ref<Row>>& rows, const Ref<Row>& now, bool bIsGone)
{
    rows.removeIf([&](const Ref<Row>& old) { return old->id() == now->id(); });
    if (!bIsGone)
        rows.append(now);
}

void GUIMdseDataHandler::takeOver(const Ref<Data>& record)
{
    if (const Ref<Data_mdse_job> job = as<Data_mdse_job>(record))
        replace(_jobs, job, job->v_deleted || job->v_finished);
    else if (const Ref<Data_mdse_rack> rack = as<Data_mdse_rack>(record))
        replace(_racks, rack, rack->v_deleted);
    else if (const auto* price = as<Data_mdse_selling_price>(record))
        takeOverPrice(*price);
    else if (const Ref<Data_v_config_mdse> config = as<Data_v_config_mdse>(record))
        _config = config;
    else if (const Ref<Data_v_mdse_club_products> overview = as<Data_v_mdse_club_products>(record))
        _overview = overview;
    tellSoon();
}

void GUIMdseDataHandler::takeOverPrice(const Data_mdse_selling_price& price)
{
    _prices[price.mdse_product_type_id] = price.price;
    // The price that the player has chosen is now the one that holds, and no choice any more.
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

void GUIMdseDataHandler::produce(qint64 nProductId, qint64 nDuration)
{
    const int nSlot = nFreeSlot();
    if (!bIsBusy() && nSlot >= 0)
        send(MerchandisingGateway::produce(nProductId, nDuration, nSlot));
}

// Whether the job can still be changed: it may have ended while the player was being asked.
bool GUIMdseDataHandler::mayChange(const Data_mdse_job& job) const
{
    const Ref<Data_mdse_job> now = jobIn(int(job.slot));
    return !bIsBusy() && now && now->mdse_job_id == job.mdse_job_id;
}

void GUIMdseDataHandler::cancelJob(const Data_mdse_job& job)
{
    if (mayChange(job))
        send(MerchandisingGateway::cancelJob(job));
}

void GUIMdseDataHandler::accelerateJob(const Data_mdse_job& job)
{
    if (mayChange(job))
        return send(MerchandisingGateway::accelerateJob(job));
    // Nothing is ordered, but the button that the player has tapped waits for this event.
    tellBusy();
}

void GUIMdseDataHandler::finishJobs()
{
    // A job is tried again after a pause, since for the server it may end a little later, or the connection was lost.
    constexpr qint64 Pause = 60;
    const qint64 nNow = RemoteServiceTime::getInstance()->getTime();
    if (_finishing.isRunning())
        return;
    for (const Ref<Data_mdse_job>& job : _jobs) {
        if (nNow <= job->nEnd() || nNow < _finishAsked.value(job->id()) + Pause)
            continue;
        _finishAsked.insert(job->id(), nNow);
        // A refusal is not told: the player has not asked for this call, and need not read that there is nothing to
        // finish.
        _finishing.start(MerchandisingGateway::finishJob(*job),
                         {this, [this](const Ref<DataVect>& records) { onDone(*records); }},
                         untold(this, [this] { tellOutdated(); }));
        // The next job follows with a later call.
        return;
    }
}

// The shop

void GUIMdseDataHandler::move(qint64 nProductId, int nFrom, int nTo)
{
    if (bIsBusy() || nFrom == nTo)
        return;
    if (nTo == GUIDragTargetSlotMdse::STORE)
        return stopSelling(nFrom);
    const Ref<Data_mdse_rack> there = rackAt(nTo);
    const bool bIsSoldThere = there && there->mdse_product_type_id == nProductId;
    if (const Ref<Data_mdse_rack> rack = rackAt(nFrom)) {
        // Two racks with the same product look alike after an exchange, so nothing is sent, and the screen only shows
        // them again.
        if (bIsSoldThere)
            return tellSoon();
        return send(MerchandisingGateway::move(*rack, nProductId, nFrom, nTo));
    }
    // The product comes from the store.
    if (bIsSoldThere)
        return refill(nTo);
    // What the rack sells now goes into the store first.
    if (there)
        _steps.append([=, this] { stopSelling(nTo); });
    _steps.append([=, this] { startSelling(nProductId, nTo); });
    sendNext();
}

void GUIMdseDataHandler::startSelling(qint64 nProductId, int nPosition)
{
    send(MerchandisingGateway::startSelling(nProductId, nPosition, product(nProductId).nPrice));
}

void GUIMdseDataHandler::refill(int nPosition)
{
    if (const Ref<Data_mdse_rack> rack = rackAt(nPosition))
        send(MerchandisingGateway::refill(*rack));
}

void GUIMdseDataHandler::stopSelling(int nPosition)
{
    if (const Ref<Data_mdse_rack> rack = rackAt(nPosition))
        send(MerchandisingGateway::stopSelling(*rack));
}

void GUIMdseDataHandler::setPrice(qint64 nProductId, qint64 nPrice)
{
    if (!bIsBusy())
        send(MerchandisingGateway::setPrice(nProductId, nPrice));
}

// Writing

void GUIMdseDataHandler::sendNext()
{
    while (!_writing.isRunning() && !_steps.isEmpty())
        _steps.takeFirst()();
}

void GUIMdseDataHandler::send(const Order& order)
{
    // If the answer is lost, the shop is read to find out whether the order was done. What that read brings is shown at
    // once, so that no button offers what is gone.
    const auto show = [](const DataVect& records) { getInstance()->setData(records); };
    _writing.start(
        {order.call, order.trace.shownBy(show)}, {this, [this](const Ref<DataVect>& records) { onDone(*records); }},
        {this, &GUIMdseDataHandler::onRefused}, u"SrvCmd_"_s + order.call->sCommand() + u"_mdseScrDataHdlr"_s);
    tellBusy();
}

void GUIMdseDataHandler::onDone(const DataVect& records)
{
    for (const Ref<Data>& record : records.vectData())
        takeOver(record);
    // An answer without rows stands for one that was lost, so everything is read anew.
    if (records.length() == 0)
        tellOutdated();
    sendNext();
    tellSoon();
    tellBusy();
}

// Reads the shop anew, so that everything shows again what the server has.
void GUIMdseDataHandler::onRefused()
{
    _steps.clear();
    tellOutdated();
    tellSoon();
    tellBusy();
}
