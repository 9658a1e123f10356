#pragma once

#include "runtime/base/Single.h"

#include <QList>

class ArenaAnswerEvent;
class Data_club_building;

// Puts jobs in the places of the queue where the player has dropped them. For a new job this takes two calls: one adds
// the job, and the next one moves it. The player may close the window between the two; this object stays.
class JobPlacement : public Object {
public:
    static JobPlacement* getInstance() { return perLogin<JobPlacement>(); }

    // Adds a job for the building. The order is the one that the queue shall have: it names the buildings of all jobs
    // by their ids, the new one too.
    void add(const Data_club_building& building, const QList<qint64>& order);
    // Moves the building's job to its place in the order.
    static void move(qint64 nBuildingId, const QList<qint64>& order);

protected:
    void constructed() override;

private:
    void onAdded(const ArenaAnswerEvent& event);
    void onRefused();

    // The id of the building whose new job is still to be moved, or 0.
    qint64 _nAddedId = 0;
    // The order that the queue shall have then.
    QList<qint64> _order;
};
