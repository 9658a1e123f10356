#pragma once

#include "runtime/base/Literal.h"
#include "runtime/base/Role.h"

#include <QString>

class Object;

// The tutorial, for screens that behave differently while one of its quests is open.
class Quests : public Role<Quests> {
public:
    virtual bool isQuestIDActive(int /*nQuestId*/) const { return false; }
    // Whether the player is still being led through his first days.
    virtual bool tutorialInProgress() const { return false; }
    // Whether everything but the reward is done.
    virtual bool subTasksCompleted(int /*nQuestId*/) const { return false; }
    // Whether a quest waits for this step, by the name of its task.
    virtual bool isNextTask(const QString& /*sTask*/) const { return false; }
    // Resets a quest that has to be done in one go, when the player leaves in the middle of it.
    virtual void resetQuestSystem() {}

    // Tells the tutorial that the player has done a step, by the name of its task.
    static void tellDone(const QString& sTask, Object* sender);
};
