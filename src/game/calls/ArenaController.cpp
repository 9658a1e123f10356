#include "game/calls/ArenaController.h"

#include "core/datas/DataVect.h"
#include "core/debugging/GUIDebugOutput.h"
#include "core/timer/GameTimer.h"
#include "core/timer/RemoteServiceTime.h"
#include "game/gateway/ArenaGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/ResetSingles.h"
#include "runtime/time/Tween.h"

namespace {

// Returns the place of the building's job in the queue, from 0, or -1 if nobody works there now.
int runningPlace(const Data_club_building& building)
{
    return BuildingJob(building).isRunning() ? int(building.build_queue_pos) - 1 : -1;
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
        watchJobAt(building);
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

// Forgets the club's rows, but not the listeners: some outlive the club, as the shop does.
void ArenaController::forgetClub()
{
    cancelDelayedCalls(this);
    GameTimer::getInstance()->removeCallback({this, &ArenaController::completeWhatIsDue});
    _watched = {};
    _writes.clear();
}

// Calls

void ArenaController::read(const QString& sType, const QString& sLoading, const Ref<RPCRequest>& request)
{
    const ResponseCallback onRefusal = {this, [=, this](const Ref<DataVect>& reason) { onFailure(sType, reason); }};
    // What is wrong with a stadium's name is shown beside it, and not in a popup.
    _reads[sType].start(request, {this, [=, this](const Ref<DataVect>& records) { onAnswer(sType, records); }},
                        sType == CALL_CHECK_STADIUM_NAME ? toldBy(onRefusal) : onRefusal, sLoading);
}

void ArenaController::write(const QString& sType, const QString& sLoading, const Order& order)
{
    _writes[sType].start(order, {this, [=, this](const Ref<DataVect>& records) { onAnswer(sType, records); }},
                         {this, [=, this](const Ref<DataVect>& reason) { onFailure(sType, reason); }}, sLoading);
}

bool ArenaController::isWaitingFor(const QString& sType) const
{
    const auto call = _writes.find(sType);
    return call != _writes.end() && call->second.isRunning();
}

void ArenaController::onAnswer(const QString& sType, const Ref<DataVect>& records)
{
    constexpr bool HasFailed = true;
    if (sType == CALL_ARENA_THEMES)
        GUIDebugOutput::addOutput(u"ArenaController: Themes Received"_s);
    dispatchEvent(ArenaAnswerEvent(sType, records, !HasFailed));
}

void ArenaController::onFailure(const QString& sType, const Ref<DataVect>& reason)
{
    constexpr bool HasFailed = true;
    const bool bKeepsType = sType == CALL_CHECK_STADIUM_NAME || sType == CALL_CONSTRUCTION ||
                            sType == CALL_GET_BUILDING || sType == CALL_ARENA_THEMES;
    dispatchEvent(ArenaAnswerEvent(bKeepsType ? sType : QString(CALL_REFUSED), reason, HasFailed));
}

void ArenaController::triggerBuildQueue() { read(CALL_BUILD_QUEUE, u"build_queue"_s, ArenaGateway::buildQueue()); }

void ArenaController::triggerConstruction(qint64 nBuildingId, qint64 nArenaBuildingId, int nPriceOption)
{
    write(CALL_CONSTRUCTION, u"construct_building"_s, ArenaGateway::build(nBuildingId, nArenaBuildingId, nPriceOption));
}

void ArenaController::triggerRepair(qint64 nBuildingId, int nPos)
{
    write(CALL_REPAIR, u"repair_building"_s, ArenaGateway::repair(nBuildingId, nPos));
}

void ArenaController::triggerAbort(qint64 nBuildingId)
{
    write(CALL_ABORT, u"abort_building"_s, ArenaGateway::callOff(nBuildingId));
}

void ArenaController::triggerReorder(qint64 nBuildingId, const QList<qint64>& aBuildingIds)
{
    write(CALL_REORDER, u"reorder_queue"_s, ArenaGateway::reorder(nBuildingId, aBuildingIds));
}

void ArenaController::triggerConstructionPush(qint64 nBuildingId)
{
    write(CALL_CONSTRUCTION_PUSH, u"construction_push"_s, ArenaGateway::accelerate(nBuildingId));
}

void ArenaController::buyUpgrade(qint64 nBuildingUpgradesId, const QString& sLoading)
{
    write(CALL_BUY_UPGRADE, sLoading, ArenaGateway::buyUpgrade(nBuildingUpgradesId));
}

void ArenaController::extendUpgrade(qint64 nClubBuildingUpgradesId, const QString& sLoading)
{
    write(CALL_EXTEND_UPGRADE, sLoading, ArenaGateway::extendUpgrade(nClubBuildingUpgradesId));
}

void ArenaController::triggerVisibilityChange(qint64 nClubBuildingUpgradesId, bool bIsVisible, const QString& sLoading)
{
    write(CALL_VISIBILITY, sLoading, ArenaGateway::showUpgrade(nClubBuildingUpgradesId, bIsVisible));
}

void ArenaController::buyArenaTheme(qint64 nArenaThemeId, bool bBuyOrActivate)
{
    write(CALL_BUY_ARENA_THEME, u"buy_arena_theme"_s,
          bBuyOrActivate ? ArenaGateway::buyTheme(nArenaThemeId) : ArenaGateway::activateTheme(nArenaThemeId));
}

void ArenaController::checkStadiumName(const QString& sName)
{
    read(CALL_CHECK_STADIUM_NAME, u"check_arena_name"_s, ArenaGateway::judgeName(sName));
}

void ArenaController::setStadiumName(const QString& sName)
{
    write(CALL_SET_STADIUM_NAME, u"set_club_name"_s, ArenaGateway::setName(sName));
}

void ArenaController::setTicketPrices(const std::array<qint64, 4>& aEntryFee, const QString& sLoading)
{
    write(CALL_SET_TICKET_PRICES, sLoading, ArenaGateway::setTicketPrices(aEntryFee));
}

void ArenaController::getArenaThemes()
{
    GUIDebugOutput::addOutput(u"ArenaController: Request Themes From Server"_s);
    read(CALL_ARENA_THEMES, u"GetArenaThemes"_s, ArenaGateway::themes());
}

void ArenaController::getBuildingMemory() { read(CALL_GET_BUILDING_MEMORY, u"getMemory"_s, ArenaGateway::memory()); }

void ArenaController::getCareerFeature()
{
    read(CALL_GET_CAREER_FEATURE, u"getCareerFeature"_s, ArenaGateway::features());
}

void ArenaController::getBuilding(qint64 nBuildingId, const QString& sDB)
{
    read(CALL_GET_BUILDING, u"get_building"_s, ArenaGateway::building(nBuildingId, sDB));
}

// Jobs

void ArenaController::onNotification(const GameNotificationEventClubBuilding& event)
{
    watchJobAt(event.dataClubBuilding());
}

// Takes over the building's new row: watches its job if one is under way, and no longer the one that it had before.
void ArenaController::watchJobAt(const Ref<Data_club_building>& building)
{
    for (Ref<Data_club_building>& watched : _watched)
        if (watched && watched->club_building_id == building->club_building_id)
            watched = nullptr;
    const int nPlace = runningPlace(*building);
    if (nPlace < 0)
        return;
    _watched[nPlace] = building;
    completeWhatIsDue();
}

// Tells of the jobs whose time is over, and looks again and again as long as others are under way: a countdown would
// stand still while the phone sleeps.
void ArenaController::completeWhatIsDue()
{
    for (Ref<Data_club_building>& watched : _watched) {
        if (!watched || watched->v_finish_time > RemoteServiceTime::getInstance()->getTime())
            continue;
        dispatchEvent(ArenaJobEvent(std::exchange(watched, nullptr)));
        // A second later the server has ended the job, too, and tells how the building is now.
        delayedCall(1, {this, &ArenaController::triggerBuildQueue});
    }
    const TimerCallback lookAgain(this, &ArenaController::completeWhatIsDue);
    if (_watched[0] || _watched[1])
        GameTimer::getInstance()->addCallback(lookAgain, GameTimer::getInstance()->nCallInterval());
    else
        GameTimer::getInstance()->removeCallback(lookAgain);
}
