#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "views/games/screens/schedule/ScheduleClub.h"

class Data_v_match_master;

// Returns the time of the kick-off, by which the schedule is sorted. For a match without a fixed time that is now, so
// that it stands between what was played and what is to come.
qint64 scheduledAt(const Data_v_match_master& match);

// A match as a row of the schedule. Each field is a column, except for the match itself.
struct ScheduleRow {
    CellText date = {};
    CellImage icon = {};
    CellText opponent = {};
    CellIconText result = {};
    CellImage flag = {};
    Ref<Data_v_match_master> data = {};

    operator Value() const;
};

// Returns the row of a match in the schedule of that club.
ScheduleRow scheduleRow(const Ref<Data_v_match_master>& match, const ScheduleClub& club);
