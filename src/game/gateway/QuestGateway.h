#pragma once

#include "core/remoteservice/Order.h"

class Data_club_quest;

// The calls of the quests.
namespace QuestGateway {

// Tells that the player has read a quest as it is now.
Order view(const Data_club_quest& quest);
// Tells that the player has done a step, which is named by its club_quest_task_id.
Order passTask(qint64 nTask);
Order collectReward(const Data_club_quest& quest);
// Begins the lesson about the line-up anew, after the player has left it before its last step.
Order restartLineUpLesson();

} // namespace QuestGateway
