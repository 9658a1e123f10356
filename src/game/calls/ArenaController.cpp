#include "game/calls/ArenaController.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "core/timer/GameTimer.h"
#include "core/timer/RemoteServiceTime.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataCareer.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/ResetSingles.h"
#include "runtime/time/Tween.h"

namespace {

// In the queue's first places; else -1.
int placeOfWork(const Data_club_building& building)
{
    return BuildingJob(building).isRunning() ? int(building.build_queue_pos) - 1 : -1;
}

const Data_club_building* buildingOf(qint64 nBuildingId)
{
    return DataStorage::dataVectClubBuilding()->getElementById<Data_club_building>(nBuildingId);
}

bool isInQueue(const Data_club_building& building) { return building.build_queue_pos > 0; }

// It stands there, or will.
Trace built(qint64 nBuildingId, qint64 nArenaBuildingId)
{
    return [=] {
        const Data_club_building* building = buildingOf(nBuildingId);
        return building && (building->arena_building_id == nArenaBuildingId ||
                            (isInQueue(*building) && building->build_arena_building_id == nArenaBuildingId));
    };
}

// What is through has made it better, which nothing else does.
Trace repaired(qint64 nBuildingId)
{
    const Data_club_building* const before = buildingOf(nBuildingId);
    return [=, nBefore = before ? before->condition : 0] {
        const Data_club_building* building = buildingOf(nBuildingId);
        return building && ((isInQueue(*building) && building->build_repair) || building->condition > nBefore);
    };
}

// What was through before that has changed the building.
Trace calledOff(qint64 nBuildingId)
{
    const Data_club_building* const before = buildingOf(nBuildingId);
    const auto isDone = [=, nType = before ? before->arena_building_id : 0,
                         nCondition = before ? before->condition : 0](const DataVect&) -> std::optional<bool> {
        const Data_club_building* building = buildingOf(nBuildingId);
        if (!building || isInQueue(*building))
            return false;
        if (building->arena_building_id != nType || building->condition > nCondition)
            return std::nullopt;
        return true;
    };
    return {nullptr, isDone, u"text_look_stadium"_s};
}

// It takes less time, or is through. One that waits has no end yet, and what began meanwhile can't be compared.
Trace soonerAt(qint64 nBuildingId)
{
    constexpr qint64 Rounding = 2;
    const auto time = [](const Data_club_building& job) {
        return BuildingJob(job).isWaiting() ? job.build_duration : job.v_finish_time;
    };
    const Data_club_building* const before = buildingOf(nBuildingId);
    const auto isDone = [=, bWaited = before && BuildingJob(*before).isWaiting(),
                         nBefore = before ? time(*before) : 0](const DataVect&) -> std::optional<bool> {
        const Data_club_building* job = buildingOf(nBuildingId);
        if (!job || !isInQueue(*job))
            return true;
        if (BuildingJob(*job).isWaiting() != bWaited)
            return std::nullopt;
        return time(*job) < nBefore - Rounding;
    };
    return {nullptr, isDone, u"text_look_queue"_s};
}

// Until when the club has one of that kind, be it bought or extended.
Trace upgraded(qint64 nBuildingUpgradesId)
{
    return [=] {
        qint64 nValidTill = 0;
        for (const auto& owned :
             DataStorage::dataVectClubBuildingUpgrades()->getElements<Data_club_building_upgrades>())
            if (owned->building_upgrades_id == nBuildingUpgradesId)
                nValidTill = std::max(nValidTill, owned->valid_till);
        return nValidTill;
    };
}

} // namespace

void ArenaController::constructed()
{
    EventDispatcher::constructed();
    forgetsWithReset({this, &ArenaController::forgetClub});
}

void ArenaController::build()
{
    for (const auto& building : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>())
        addRunningProcess(building);
    NotificationSystem* news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventClubBuilding::TYPE, {this, &ArenaController::onNotification});
    news->addEventListener(GameNotificationEventCacheControlGetElementsBuildingMemory::TYPE,
                           {this, &ArenaController::getBuildingMemory});
}

void ArenaController::destroy()
{
    cancelDelayedCalls(this);
    NotificationSystem* news = NotificationSystem::getInstance();
    news->removeEventListener(GameNotificationEventCacheControlGetElementsBuildingMemory::TYPE,
                              {this, &ArenaController::getBuildingMemory});
    news->removeEventListener(GameNotificationEventClubBuilding::TYPE, {this, &ArenaController::onNotification});
    for (auto& [sType, call] : _reads)
        call.drop();
}

// Its listeners may outlive the club, as the shop does.
void ArenaController::forgetClub()
{
    cancelDelayedCalls(this);
    GameTimer::getInstance()->removeCallback({this, &ArenaController::completeWhatIsDue});
    _jobs = {};
    _writes.clear();
}

// Calls

void ArenaController::read(const QString& sType, const QString& sLoading, const Ref<RPCRequest>& request)
{
    const ResponseCallback onRefusal = {this, [=, this](const Ref<DataVect>& reason) { onFailure(sType, reason); }};
    // What is wrong with a name stands beside it.
    _reads[sType].start(request, {this, [=, this](const Ref<DataVect>& records) { onAnswer(sType, records); }},
                        sType == CALL_CHECK_STADIUM_NAME ? toldBy(onRefusal) : onRefusal, sLoading);
}

void ArenaController::write(const QString& sType, const QString& sLoading, const Ref<RPCRequest>& request,
                            const Trace& trace)
{
    _writes[sType].start(request, trace, {this, [=, this](const Ref<DataVect>& records) { onAnswer(sType, records); }},
                         {this, [=, this](const Ref<DataVect>& reason) { onFailure(sType, reason); }}, sLoading);
}

bool ArenaController::isWaitingFor(const QString& sType) const
{
    const auto call = _writes.find(sType);
    return call != _writes.end() && call->second.isRunning();
}

void ArenaController::onAnswer(const QString& sType, const Ref<DataVect>& records)
{
    dispatchEvent(ArenaAnswerEvent(sType, records, false));
}

void ArenaController::onFailure(const QString& sType, const Ref<DataVect>& reason)
{
    const bool bHasHearer =
        sType == CALL_CHECK_STADIUM_NAME || sType == CALL_CONSTRUCTION || sType == CALL_ARENA_THEMES;
    dispatchEvent(ArenaAnswerEvent(bHasHearer ? sType : QString(CALL_REFUSED), reason, true));
}

void ArenaController::triggerBuildQueue()
{
    read(CALL_BUILD_QUEUE, u"build_queue"_s, Remote::processData(u"buildQueue"_s, u""_s));
}

void ArenaController::triggerConstruction(qint64 nBuildingId, qint64 nArenaBuildingId, int nPriceOption)
{
    write(CALL_CONSTRUCTION, u"construct_building"_s,
          Remote::setElement(
              Data_club_building::DATA_ID, nBuildingId, u"arena_upgrade"_s,
              Value::record({{u"arena_building_id"_s, nArenaBuildingId}, {u"price_option"_s, nPriceOption}})),
          built(nBuildingId, nArenaBuildingId));
}

void ArenaController::triggerRepair(qint64 nBuildingId, int nPos)
{
    write(CALL_REPAIR, u"repair_building"_s,
          Remote::setElement(Data_club_building::DATA_ID, nBuildingId, u"arena_repair"_s,
                             Value::record({{u"pos"_s, nPos}})),
          repaired(nBuildingId));
}

void ArenaController::triggerAbort(qint64 nBuildingId)
{
    write(CALL_ABORT, u"abort_building"_s,
          Remote::setElement(Data_club_building::DATA_ID, nBuildingId, u"arena_abort"_s), calledOff(nBuildingId));
}

void ArenaController::triggerReorder(qint64 nBuildingId, const QList<qint64>& aBuildingIds)
{
    const Value oOrder = Value::list(QList<Value>(aBuildingIds.begin(), aBuildingIds.end()));
    write(CALL_REORDER, u"reorder_queue"_s,
          Remote::setElement(Data_club_building::DATA_ID, nBuildingId, u"arena_reorder"_s,
                             Value::record({{u"order"_s, oOrder}})),
          Trace::again());
}

void ArenaController::triggerConstructionPush(qint64 nBuildingId)
{
    write(
        CALL_CONSTRUCTION_PUSH, u"construction_push"_s,
        Remote::setElement(u"construction_push"_s, 0, u"push"_s, Value::record({{u"club_building_id"_s, nBuildingId}})),
        soonerAt(nBuildingId));
}

void ArenaController::buyUpgrade(qint64 nBuildingUpgradesId)
{
    write(CALL_BUY_UPGRADE, u"buy_upgrade"_s,
          Remote::processData(u"buildingUpgrades"_s, u"buy"_s,
                              Value::record({{u"building_upgrade_id"_s, nBuildingUpgradesId}})),
          upgraded(nBuildingUpgradesId));
}

void ArenaController::extendUpgrade(qint64 nClubBuildingUpgradesId)
{
    const auto* owned = DataStorage::dataVectClubBuildingUpgrades()->getElementById<Data_club_building_upgrades>(
        nClubBuildingUpgradesId);
    write(CALL_EXTEND_UPGRADE, u"extend_upgrade"_s,
          Remote::setElement(Data_club_building_upgrades::DATA_ID, nClubBuildingUpgradesId, u"extend"_s,
                             Value::record({{u"club_building_upgrade_id"_s, nClubBuildingUpgradesId}})),
          upgraded(owned ? owned->building_upgrades_id : 0));
}

void ArenaController::triggerVisibilityChange(qint64 nClubBuildingUpgradesId, bool bIsVisible)
{
    write(CALL_VISIBILITY, u"visible_upgrade"_s,
          Remote::setElement(Data_club_building_upgrades::DATA_ID, nClubBuildingUpgradesId, u"visibility"_s,
                             Value::record({{u"visible"_s, bIsVisible}})),
          Trace::again());
}

void ArenaController::buyArenaTheme(qint64 nArenaThemeId, bool bBuyOrActivate)
{
    const auto isOwned = [=] {
        const auto* theme = DataStorage::dataVectArenaThemes()->getElementById<Data_arena_theme>(nArenaThemeId);
        return theme && theme->v_in_possession;
    };
    write(CALL_BUY_ARENA_THEME, u"buy_arena_theme"_s,
          Remote::processData(u"arenaTheme"_s, bBuyOrActivate ? u"buyTheme"_s : u"activate"_s,
                              Value::record({{u"arena_theme_id"_s, nArenaThemeId}})),
          bBuyOrActivate ? Trace(isOwned) : Trace::again());
}

void ArenaController::checkStadiumName(const QString& sName)
{
    read(CALL_CHECK_STADIUM_NAME, u"check_arena_name"_s,
         Remote::processData(u"checkArenaName"_s, nullptr, Value::record({{u"name"_s, sName}})));
}

void ArenaController::setStadiumName(const QString& sName)
{
    write(CALL_SET_STADIUM_NAME, u"set_club_name"_s,
          Remote::setElement(Data_club::DATA_ID, DataStorage::dataClub()->club_id, u"arena_name"_s,
                             Value::record({{u"arena_name"_s, sName}})),
          [] { return DataStorage::dataClub()->arena_name; });
}

void ArenaController::setTicketPrices(const std::array<qint64, 4>& aEntryFee)
{
    write(CALL_SET_TICKET_PRICES, u"set_ticket_prices"_s,
          Remote::setElement(Data_club::DATA_ID, DataStorage::dataClub()->club_id, u"arena_ticketprice"_s,
                             Value::record({{u"arena_ticketprice_league"_s, aEntryFee[0]},
                                            {u"arena_ticketprice_im"_s, aEntryFee[1]},
                                            {u"arena_ticketprice_friendly"_s, aEntryFee[2]},
                                            {u"arena_ticketprice_cup"_s, aEntryFee[3]}})),
          Trace::again());
}

void ArenaController::getArenaThemes()
{
    read(CALL_ARENA_THEMES, u"GetArenaThemes"_s, Remote::getElements(Data_arena_theme::DATA_ID, u""_s));
}

void ArenaController::getBuildingMemory()
{
    const Data_club& club = *DataStorage::dataClub();
    read(CALL_GET_BUILDING_MEMORY, u"getMemory"_s,
         Remote::getElements(Data_building_memory::DATA_ID, club.club_db,
                             Value::record({{u"club_id"_s, club.club_id}})));
}

void ArenaController::getCareerFeature()
{
    read(CALL_GET_CAREER_FEATURE, u"getCareerFeature"_s,
         Remote::getElements(Data_career_feature::DATA_ID, DataStorage::dataClub()->club_db));
}

void ArenaController::getBuilding(qint64 nBuildingId, const QString& sDB)
{
    read(CALL_GET_BUILDING, u"get_building"_s, Remote::getElement(Data_club_building::DATA_ID, nBuildingId, sDB));
}

// Jobs

void ArenaController::onNotification(const GameNotificationEventClubBuilding& event)
{
    addRunningProcess(event.dataClubBuilding());
}

void ArenaController::addRunningProcess(const Ref<Data_club_building>& building)
{
    const int nPlace = placeOfWork(*building);
    for (Job& job : _jobs) {
        if (job.building && job.building->club_building_id == building->club_building_id)
            job = {};
    }
    if (nPlace < 0)
        return;
    _jobs[nPlace] = {building, true};
    completeWhatIsDue();
    watch();
}

// By the clock and not by a countdown, which would stand still while the phone sleeps.
void ArenaController::watch()
{
    const TimerCallback look(this, &ArenaController::completeWhatIsDue);
    if (std::ranges::any_of(_jobs, &Job::bIsUnderWay))
        GameTimer::getInstance()->addCallback(look, GameTimer::getInstance()->nCallInterval());
    else
        GameTimer::getInstance()->removeCallback(look);
}

void ArenaController::completeWhatIsDue()
{
    for (Job& job : _jobs) {
        if (!job.bIsUnderWay || job.building->v_finish_time > RemoteServiceTime::getInstance()->getTime())
            continue;
        job.bIsUnderWay = false;
        dispatchEvent(ArenaJobEvent(job.building));
        delayedCall(1, {this, &ArenaController::triggerBuildQueue});
    }
    watch();
}
