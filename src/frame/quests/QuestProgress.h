#pragma once

#include "game/records/DataQuest.h"

// How far the club is with a quest. Its tasks count from 0.
struct QuestProgress {
    explicit QuestProgress(const Data_club_quest& quest) : nTasks(int(quest.vSubTasks.size()))
    {
        while (nNextTask < nTasks && isPassed(quest, nNextTask))
            ++nNextTask;
    }

    static bool isPassed(const Data_club_quest& quest, int nTask) { return quest.vSubTasks[nTask]->passed_stamp != 0; }

    // The quest's id and its next task. When a quest moves on, it has another state.
    using State = std::pair<qint64, int>;
    static State stateOf(const Data_club_quest& quest)
    {
        return {quest.data_quest->id(), QuestProgress(quest).nNextTask};
    }

    // Whether nothing is left but the reward.
    bool isComplete() const { return nTasks > 0 && nNextTask == nTasks; }
    // Returns the task of which the player reads: the next one or, when all are done, the last one; -1 without tasks.
    int nShownTask() const { return std::min(nNextTask, nTasks - 1); }

    const int nTasks;
    // The first task that is not done. When all are done, it is the number of tasks.
    int nNextTask = 0;
};
