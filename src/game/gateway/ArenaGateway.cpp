#include "game/gateway/ArenaGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "game/gateway/ClubParameters.h"
#include "game/records/DataCareer.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "game/stores/DataStorage.h"

namespace {

Order changeBuilding(qint64 nBuilding, const QString& sAction, const Value& oParams, const Trace& trace)
{
    return {Remote::setElement(Data_club_building::DATA_ID, nBuilding, sAction, oParams), trace};
}

Order changeUpgrade(qint64 nOwnUpgrade, const QString& sAction, const Value& oParams, const Trace& trace)
{
    return {Remote::setElement(Data_club_building_upgrades::DATA_ID, nOwnUpgrade, sAction, oParams), trace};
}

Order changeClub(const QString& sAction, const Value& oParams, const Trace& trace)
{
    return {Remote::setElement(Data_club::DATA_ID, DataStorage::dataClub()->club_id, sAction, oParams), trace};
}

Ref<RPCRequest> theme(const QString& sAction, qint64 nTheme)
{
    return Remote::processData(u"arenaTheme"_s, sAction, Value::record({{u"arena_theme_id"_s, nTheme}}));
}

const Data_club_building* buildingOf(qint64 nBuilding)
{
    return DataStorage::dataVectClubBuilding()->getElementById<Data_club_building>(nBuilding);
}

bool isInQueue(const Data_club_building& building) { return building.build_queue_pos > 0; }

// The functions below return the traces of the orders. Most traces are a value in the stores that only the order
// changes. Where no single value tells, isDone looks into the stores, which needs no read (nullptr). It returns
// std::nullopt if it can't tell either. Then the player reads where to look: that is the text at the end.

// Returns the trace of a construction: the model stands there, or its job is in the queue.
Trace built(qint64 nBuilding, qint64 nModel)
{
    return [=] {
        const Data_club_building* building = buildingOf(nBuilding);
        return building && (building->arena_building_id == nModel ||
                            (isInQueue(*building) && building->build_arena_building_id == nModel));
    };
}

// Returns the trace of a repair: it is in the queue, or the building is in a better condition already. Only repairs do
// that.
Trace repaired(qint64 nBuilding)
{
    const Data_club_building* const before = buildingOf(nBuilding);
    return [=, nBefore = before ? before->condition : 0] {
        const Data_club_building* building = buildingOf(nBuilding);
        return building && ((isInQueue(*building) && building->build_repair) || building->condition > nBefore);
    };
}

// Returns the trace of a job that was called off: it has left the queue, and the building is as before. If the building
// has changed, the job was done before it could be called off.
Trace calledOff(qint64 nBuilding)
{
    const Data_club_building* const before = buildingOf(nBuilding);
    const auto isDone = [=, nType = before ? before->arena_building_id : 0,
                         nCondition = before ? before->condition : 0](const DataVect&) -> std::optional<bool> {
        const Data_club_building* building = buildingOf(nBuilding);
        if (!building || isInQueue(*building))
            return false;
        if (building->arena_building_id != nType || building->condition > nCondition)
            return std::nullopt;
        return true;
    };
    return {nullptr, isDone, u"text_look_stadium"_s};
}

// Returns the trace of a job that was sped up: it ends sooner, or is done. Jobs that still wait have no end yet. For
// them the time that they will take is compared. If the job has begun meanwhile, nobody can tell.
Trace accelerated(qint64 nBuilding)
{
    // When the server tells an end anew, it may be a second or two off.
    constexpr qint64 Rounding = 2;
    const auto time = [](const Data_club_building& job) {
        return BuildingJob(job).isWaiting() ? job.build_duration : job.v_finish_time;
    };
    const Data_club_building* const before = buildingOf(nBuilding);
    const auto isDone = [=, bWaited = before && BuildingJob(*before).isWaiting(),
                         nBefore = before ? time(*before) : 0](const DataVect&) -> std::optional<bool> {
        const Data_club_building* job = buildingOf(nBuilding);
        if (!job || !isInQueue(*job))
            return true;
        if (BuildingJob(*job).isWaiting() != bWaited)
            return std::nullopt;
        return time(*job) < nBefore - Rounding;
    };
    return {nullptr, isDone, u"text_look_queue"_s};
}

// Returns the trace of an upgrade that was bought or extended: the time until which the club has one of that kind.
Trace upgraded(qint64 nUpgrade)
{
    return [=] {
        qint64 nValidTill = 0;
        for (const auto& owned :
             DataStorage::dataVectClubBuildingUpgrades()->getElements<Data_club_building_upgrades>())
            if (owned->building_upgrades_id == nUpgrade)
                nValidTill = std::max(nValidTill, owned->valid_till);
        return nValidTill;
    };
}

} // namespace

Ref<RPCRequest> ArenaGateway::buildQueue() { return Remote::processData(u"buildQueue"_s, u""_s); }

Ref<RPCRequest> ArenaGateway::building(qint64 nBuilding, const QString& sDatabase)
{
    return Remote::getElement(Data_club_building::DATA_ID, nBuilding, sDatabase);
}

Ref<RPCRequest> ArenaGateway::memory() { return rowsOf(*DataStorage::dataClub(), Data_building_memory::DATA_ID); }

Ref<RPCRequest> ArenaGateway::themes() { return Remote::getElements(Data_arena_theme::DATA_ID, Remote::AnyCountry); }

Ref<RPCRequest> ArenaGateway::features()
{
    return Remote::getElements(Data_career_feature::DATA_ID, DataStorage::dataClub()->club_db);
}

Ref<RPCRequest> ArenaGateway::featuresOf(int nLevel)
{
    return Remote::getElements(Data_career_feature::DATA_ID, Remote::AnyCountry,
                               Value::record({{u"active"_s, 1}, {u"career_level"_s, nLevel}}));
}

Ref<RPCRequest> ArenaGateway::judgeName(const QString& sName)
{
    return Remote::processData(u"checkArenaName"_s, nullptr, Value::record({{u"name"_s, sName}}));
}

// Building

Order ArenaGateway::build(qint64 nBuilding, qint64 nModel, int nPriceOption)
{
    return changeBuilding(nBuilding, u"arena_upgrade"_s,
                          Value::record({{u"arena_building_id"_s, nModel}, {u"price_option"_s, nPriceOption}}),
                          built(nBuilding, nModel));
}

Order ArenaGateway::swapForLuxury(qint64 nBuilding, qint64 nModel)
{
    return changeBuilding(nBuilding, u"luxury_swap"_s, Value::record({{u"arena_building_id"_s, nModel}}), [=] {
        const Data_club_building* now = buildingOf(nBuilding);
        return now && now->arena_building_id == nModel;
    });
}

Order ArenaGateway::repair(qint64 nBuilding, int nPlace)
{
    return changeBuilding(nBuilding, u"arena_repair"_s, Value::record({{u"pos"_s, nPlace}}), repaired(nBuilding));
}

Order ArenaGateway::callOff(qint64 nBuilding)
{
    return changeBuilding(nBuilding, u"arena_abort"_s, {}, calledOff(nBuilding));
}

Order ArenaGateway::accelerate(qint64 nBuilding)
{
    return {Remote::setElement(u"construction_push"_s, Remote::NoRow, u"push"_s,
                               Value::record({{u"club_building_id"_s, nBuilding}})),
            accelerated(nBuilding)};
}

Order ArenaGateway::reorder(qint64 nMoved, const QList<qint64>& order)
{
    const Value oOrder = Value::list(QList<Value>(order.begin(), order.end()));
    return changeBuilding(nMoved, u"arena_reorder"_s, Value::record({{u"order"_s, oOrder}}), Trace::sendAgain());
}

// Upgrades for a time

Ref<RPCRequest> ArenaGateway::upgrades() { return Remote::getData(u"clubBuildingUpgrades"_s); }
Ref<RPCRequest> ArenaGateway::upgradeOffers() { return Remote::getData(u"buildingUpgradeOffers"_s); }

Order ArenaGateway::buyUpgrade(qint64 nUpgrade)
{
    return {Remote::processData(u"buildingUpgrades"_s, u"buy"_s, Value::record({{u"building_upgrade_id"_s, nUpgrade}})),
            upgraded(nUpgrade)};
}

Order ArenaGateway::extendUpgrade(qint64 nOwnUpgrade)
{
    const auto* owned =
        DataStorage::dataVectClubBuildingUpgrades()->getElementById<Data_club_building_upgrades>(nOwnUpgrade);
    return changeUpgrade(nOwnUpgrade, u"extend"_s, Value::record({{u"club_building_upgrade_id"_s, nOwnUpgrade}}),
                         upgraded(owned ? owned->building_upgrades_id : 0));
}

Order ArenaGateway::showUpgrade(qint64 nOwnUpgrade, bool bIsVisible)
{
    return changeUpgrade(nOwnUpgrade, u"visibility"_s, Value::record({{u"visible"_s, bIsVisible}}), Trace::sendAgain());
}

// The stadium

Order ArenaGateway::buyTheme(qint64 nTheme)
{
    return {theme(u"buyTheme"_s, nTheme), [=] {
                const auto* bought = DataStorage::dataVectArenaThemes()->getElementById<Data_arena_theme>(nTheme);
                return bought && bought->v_in_possession;
            }};
}

Order ArenaGateway::activateTheme(qint64 nTheme) { return {theme(u"activate"_s, nTheme), Trace::sendAgain()}; }

Order ArenaGateway::setName(const QString& sName)
{
    return changeClub(u"arena_name"_s, Value::record({{u"arena_name"_s, sName}}),
                      [] { return DataStorage::dataClub()->arena_name; });
}

Order ArenaGateway::setTicketPrices(const std::array<qint64, 4>& prices)
{
    return changeClub(u"arena_ticketprice"_s,
                      Value::record({{u"arena_ticketprice_league"_s, prices[0]},
                                     {u"arena_ticketprice_im"_s, prices[1]},
                                     {u"arena_ticketprice_friendly"_s, prices[2]},
                                     {u"arena_ticketprice_cup"_s, prices[3]}}),
                      Trace::sendAgain());
}
