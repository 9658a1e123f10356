#pragma once

#include "game/records/DataNews.h"

// Quests and their tasks. Each COLUMN is read from the server's row; Data.h tells the kinds of columns.

class Data_club_quest_task;
class Data_reward;

// The columns that the gateway has in every definition of a task. A quest counts as one.
class Data_v_state_machine_task : public Data {
    RECORD(Data_v_state_machine_task, Data, "")
    COLUMN(QString, category)
    COLUMN(QString, name)
    COLUMN_BUILT(QList<Ref<Data_reward>>, data_reward, IfAbsent::Keep)
};

// A kind of quest.
class Data_quest : public Data_v_state_machine_task {
    RECORD(Data_quest, Data_v_state_machine_task, "quest")
    COLUMN(QString, type)
    // The view and the screen that the player must open for the present task, joined by "_".
    COLUMN(QString, menu_point)
    // A column that the client does not use.
    COLUMN(qint32, start_timer)
    // The portrait of the employee who gives the quest.
    COLUMN(QString, employee_url)
    // Whether the present task is done when the player closes the view of menu_point.
    COLUMN(bool, close_view)
};

// A quest of the club.
class Data_club_quest : public Data_v_abstract_progress {
    RECORD(Data_club_quest, Data_v_abstract_progress, "club_quest")
    COLUMN(qint64, passed_stamp)
    // When the quest last moved on. The newest one comes first in the log.
    COLUMN(qint64, change_stamp)
    // What the quest's screen is opened with in some lessons of the tutorial, or 0.
    COLUMN(qint64, param)
    COLUMN(QString, state)
    COLUMN(bool, v_is_new)
    COLUMN(bool, v_has_changed)
    COLUMN_BUILT_FROM("sub_tasks", QList<Ref<Data_club_quest_task>>, vSubTasks, IfAbsent::Keep)
    COLUMN(Ref<Data_quest>, data_quest)
};

// One of the tasks of a club's quest.
class Data_club_quest_task : public Data {
    RECORD(Data_club_quest_task, Data, "club_quest_task")
    COLUMN(qint64, club_quest_task_id)
    COLUMN(qint64, task_id)
    // When the task was done; 0 until then.
    COLUMN(qint64, passed_stamp)
    // The height of the task's picture, as a share of its width.
    COLUMN(double, v_ratio)
};

// The club's quests. The row has each of them under a key of its own, and fill() gathers them in cue_list, as
// Data_v_user_event_list does with the news.
class Data_v_quest_list : public Data {
    RECORD(Data_v_quest_list, Data, "v_quest_list")
    COLUMN(QList<Ref<Data_club_quest>>, cue_list)

protected:
    void fill(const Value& row) override;
};
