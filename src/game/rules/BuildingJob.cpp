/*
 * Derives the state, remaining time, progress, icon and text of a building job from its record.
 * Nothing is cached, so answers follow the record and the clock. Time and progress both rest on
 * isRunning().
 */
#include "game/rules/BuildingJob.h"

#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"

int BuildingJob::nRunningJobs() { return DataStorage::dataAccount()->v_is_premium ? 2 : 1; }

bool BuildingJob::isRunning() const
{
    // Just after the player has got premium, the second job has no end until the server lets it begin.
    return _building.build_queue_pos > 0 && _building.build_queue_pos <= nRunningJobs() && _building.v_finish_time > 0;
}

bool BuildingJob::isWaiting() const { return _building.v_queued > 0 && !isRunning(); }

qint64 BuildingJob::nSecondsLeft() const
{
    // A job that isn't running reports its whole build_duration, as its end isn't fixed yet.
    return isRunning() ? secondsLeft(_building.v_finish_time) : _building.build_duration;
}

double BuildingJob::nPercentDone() const
{
    const double nDuration = double(_building.build_orig_duration);
    // With a duration of 200 and 50 seconds left this gives 75. A duration of 0 gives 0 instead of
    // a division by zero.
    return nDuration > 0 ? std::clamp((nDuration - double(nSecondsLeft())) / nDuration * 100, 0.0, 100.0) : 0;
}

bool BuildingJob::isRebuilding() const
{
    // Level 3 with a head level of 5 is a rebuilding; level 6 is new.
    return _building.v_head_level >= _building.build_level && _building.v_head_level != ANY_LEVEL;
}

QString BuildingJob::sIcon() const
{
    if (_building.build_repair)
        return u"icons/building_repair.swf"_s;
    return isRebuilding() ? u"icons/building_rebuild.swf"_s : u"icons/building_construction.swf"_s;
}

QString BuildingJob::sText() const
{
    if (_building.build_repair)
        return u"label_repairing"_s;
    return isRebuilding() ? u"text_rebuilding"_s : u"label_constructing"_s;
}
