#include "views/club/screens/arena/buildingQueue/JobPlacement.h"

#include "game/calls/ArenaController.h"
#include "game/records/DataStadium.h"
#include "runtime/base/ResetSingles.h"
#include "views/club/screens/arena/buildingQueue/ConstructionQueue.h"

void JobPlacement::constructed()
{
    endsWithReset(this);
    // This object hears of an answer before the window does, and sends the next call. The window then waits for that
    // one, and does not show the queue in the order that is about to change.
    constexpr int BeforeTheWindow = 1;
    ArenaController* const arena = ArenaController::getInstance();
    for (const Literal& sType : {ArenaController::CALL_REPAIR, ArenaController::CALL_CONSTRUCTION})
        arena->addEventListener(sType, {this, &JobPlacement::onAdded}, BeforeTheWindow);
    arena->addEventListener(ArenaController::CALL_REFUSED, {this, &JobPlacement::onRefused}, BeforeTheWindow);
}

void JobPlacement::add(const Data_club_building& building, const QList<qint64>& order)
{
    const qint64 nTarget = building.build_arena_building_id;
    _nAddedId = building.club_building_id;
    _order = order;
    const bool bBecomesAnother = nTarget != 0 && nTarget != building.arena_building_id;
    if (bBecomesAnother)
        ArenaController::getInstance()->triggerConstruction(_nAddedId, nTarget);
    else
        ArenaController::getInstance()->triggerRepair(_nAddedId, int(order.indexOf(_nAddedId)));
}

void JobPlacement::move(qint64 nBuildingId, const QList<qint64>& order)
{
    // Sends the jobs that there are now: since the order was made, others may have begun or ended.
    ArenaController::getInstance()->triggerReorder(nBuildingId, ConstructionQueue::ofClub().orderLike(order));
}

// A refused construction comes here too, while a refused repair comes to onRefused().
void JobPlacement::onAdded(const ArenaAnswerEvent& event)
{
    const qint64 nAddedId = std::exchange(_nAddedId, 0);
    // A repair is moved too, since a gateway may ignore the place that it was told with it.
    if (nAddedId != 0 && !event.bFailed() && ConstructionQueue::ofClub().order().contains(nAddedId))
        move(nAddedId, _order);
}

void JobPlacement::onRefused()
{
    // Another call may have been refused, while that for the new job is still on its way.
    const ArenaController& arena = *ArenaController::getInstance();
    if (!arena.isWaitingFor(ArenaController::CALL_REPAIR) && !arena.isWaitingFor(ArenaController::CALL_CONSTRUCTION))
        _nAddedId = 0;
}
