#pragma once

#include "runtime/base/Object.h"

#include <QList>

class Data_club_building;

// The builders' jobs in their order, and how that changes while the player drags a job. It draws nothing.
class ConstructionQueue {
public:
    static constexpr int PLACES = 5;
    // Stands for a place that is not in the queue: a building without a job is there, and so is the trash.
    static constexpr int OUTSIDE = -1;

    ConstructionQueue() = default;
    // Makes the queue of those buildings that have a job.
    explicit ConstructionQueue(const QList<Ref<Data_club_building>>& buildings);
    static ConstructionQueue ofClub();

    // Returns nullptr where a place is free.
    Ref<Data_club_building> at(int nPlace) const { return _places.value(nPlace); }
    int count() const;
    bool bIsFull() const { return count() >= PLACES; }
    // Returns the building's place, or OUTSIDE if it has no job.
    int placeOf(const Data_club_building* building) const;

    // Returns the queue as it looks while a building from nSource is held over nTarget. Its job is gone, the jobs
    // behind it have moved up, and at nTarget there is room.
    ConstructionQueue duringDrag(int nSource, int nTarget) const;
    // Returns the queue as it looks when the building has been dropped at nTarget.
    ConstructionQueue afterDrop(const Ref<Data_club_building>& building, int nTarget) const;

    // Returns the ids of the buildings in the order of their jobs.
    QList<qint64> order() const;
    // Returns the ids of order() in a wished order. Jobs that the wish does not name come last.
    QList<qint64> orderLike(const QList<qint64>& wished) const;

private:
    // The jobs by their places. nullptr stands for the room that duringDrag() makes.
    QList<Ref<Data_club_building>> _places;
};
