#pragma once

#include "runtime/value/Value.h"
#include "views/games/screens/schedule/ScheduleClub.h"

class Data_v_match_master;

// The kick-off; now, while no time is fixed.
qint64 scheduledAt(const Data_v_match_master& match);
// A match as a row of the schedule, with the columns "date", "icon", "opponent", "result" and "flag", and the match as its data.
Value scheduleRow(const Ref<Data_v_match_master>& match, const ScheduleClub& club);
