/*
 * Works out the order of building jobs on copies, so the queue that a drag starts from stays
 * unchanged. The constructor filters and sorts the buildings, duringDrag() moves a gap through the
 * list, and afterDrop() fills it. The buildings' own positions are never written.
 */
#include "views/club/screens/arena/buildingQueue/ConstructionQueue.h"

#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"

#include <algorithm>

ConstructionQueue::ConstructionQueue(const QList<Ref<Data_club_building>>& buildings)
{
    std::ranges::copy_if(buildings, std::back_inserter(_places),
                         [](const Ref<Data_club_building>& building) { return building->build_queue_pos > 0; });
    // Places are list indexes, not positions: jobs at positions 2 and 5 get places 0 and 1.
    std::ranges::stable_sort(_places, {}, [](const Ref<Data_club_building>& job) { return job->build_queue_pos; });
}

ConstructionQueue ConstructionQueue::ofClub()
{
    return ConstructionQueue(DataStorage::dataVectClubBuilding()->getElements<Data_club_building>());
}

int ConstructionQueue::count() const { return int(_places.size() - _places.count(nullptr)); }

int ConstructionQueue::placeOf(const Data_club_building* building) const
{
    const auto found = std::ranges::find_if(_places, [building](const Ref<Data_club_building>& job) {
        // Compares ids, since news can bring a new record for the same building.
        return job && building && job->club_building_id == building->club_building_id;
    });
    return found == _places.end() ? OUTSIDE : int(found - _places.begin());
}

ConstructionQueue ConstructionQueue::duringDrag(int nSource, int nTarget) const
{
    ConstructionQueue after = *this;
    if (nSource >= 0 && nSource < after._places.size())
        after._places.removeAt(nSource);
    // The target counts after the removal: dragging A of A, B, C to 2 gives B, C, gap. Targets
    // past the end are cut to it.
    if (nTarget != OUTSIDE)
        after._places.insert(std::min<qsizetype>(nTarget, after._places.size()), nullptr);
    return after;
}

ConstructionQueue ConstructionQueue::afterDrop(const Ref<Data_club_building>& building, int nTarget) const
{
    // Without a gap, as for OUTSIDE, the replacement below finds nothing and the job stays out.
    ConstructionQueue after = duringDrag(placeOf(building), nTarget);
    // The building takes the room that was made for it.
    std::ranges::replace(after._places, Ref<Data_club_building>(), building);
    return after;
}

QList<qint64> ConstructionQueue::order() const
{
    QList<qint64> ids;
    for (const Ref<Data_club_building>& job : _places) {
        if (job)
            ids.append(job->club_building_id);
    }
    return ids;
}

QList<qint64> ConstructionQueue::orderLike(const QList<qint64>& wished) const
{
    QList<qint64> ids = order();
    const auto wishedPlace = [&](qint64 id) {
        const qsizetype index = wished.indexOf(id);
        return index < 0 ? wished.size() : index;
    };
    // With jobs 7, 8, 9 and wish 9, 7, the keys are 1, 2, 0, giving 9, 7, 8. Being stable, it
    // keeps unnamed jobs in their present order.
    std::ranges::stable_sort(ids, {}, wishedPlace);
    return ids;
}
