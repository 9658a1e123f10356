#pragma once

#include "runtime/base/Object.h"

#include <QList>

class Data_club_building;

// Knows the builders' jobs, in their order. It knows no display: the windows show what it answers.
class ConstructionQueue {
public:
    static constexpr int PLACES = 5;
    // A place for preview(): a building from the list comes from there, a job that is thrown away goes there.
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

    // Returns the queue as it looks during a drag: the job at nSource is gone, the jobs behind it have moved up, and at
    // nTarget, where the finger is, there is room.
    ConstructionQueue preview(int nSource, int nTarget) const;
    // Returns the queue as it looks after the drop.
    ConstructionQueue with(const Ref<Data_club_building>& building, int nTarget) const;

    // Returns the ids of the buildings in the order of their jobs.
    QList<qint64> order() const;
    // Returns the ids of the present jobs in an order that was wished before some of them were done or added.
    QList<qint64> orderLike(const QList<qint64>& wished) const;

private:
    // The jobs by their places. nullptr stands for the room that a preview makes.
    QList<Ref<Data_club_building>> _places;
};
