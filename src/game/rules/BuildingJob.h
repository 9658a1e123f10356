#pragma once

#include "runtime/base/Literal.h"

class Data_club_building;

// What is to be done at one of the club's buildings, as a job in the queue of the builders. The first jobs of the queue
// are worked on. The others wait, and their time does not run yet.
class BuildingJob {
public:
    // What the server sends as the v_head_level of plots on which levels need not follow each other, such as lawn and
    // decoration. For other plots v_head_level is the highest level that they have had.
    static constexpr int ANY_LEVEL = 100;

    // Refers to the building's record, which must outlive the job.
    explicit BuildingJob(const Data_club_building& building) : _building(building) {}

    // Returns the number of jobs that are worked on at once.
    static int nRunningJobs();

    bool isRunning() const;
    bool isWaiting() const;
    // Whether the job's time is over, also while the news of it have not come.
    bool isOver() const { return isRunning() && nSecondsLeft() <= 0; }

    qint64 nSecondsLeft() const;
    double nPercentDone() const;

    // Returns the icon of a repair, of building again what stood there before, or of something new.
    QString sIcon() const;
    // Returns the language key that says what is done, also for jobs that wait.
    QString sText() const;

private:
    bool isRebuilding() const;

    const Data_club_building& _building;
};
