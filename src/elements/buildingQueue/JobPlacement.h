#pragma once

#include "runtime/base/Single.h"

#include <QList>

class ArenaAnswerEvent;
class Data_club_building;

// Puts the player's jobs where he has dropped them. The server first adds a new job at the end, and only then gives it
// its place: so this object outlives the window, which he may close before.
class JobPlacement : public Object {
public:
    static JobPlacement* getInstance() { return perLogin<JobPlacement>(); }

    // Adds a job for the building. The order holds the ids of all jobs, also that of the new one.
    void add(const Data_club_building& building, const QList<qint64>& order);
    // Moves a job to its place in that order.
    static void move(qint64 nBuildingId, const QList<qint64>& order);

protected:
    void constructed() override;

private:
    void onAdded(const ArenaAnswerEvent& event);
    void onRefused();

    // The building whose new job waits to be placed, or 0.
    qint64 _nAddedId = 0;
    QList<qint64> _order;
};
