#pragma once

#include "game/rules/Quests.h"

// Whether the tutorial has the player find his first opponent.
inline bool isOneOnOneLesson()
{
    constexpr int Lesson = 55;
    return Quests::current().tutorialInProgress() && Quests::current().isQuestIDActive(Lesson);
}
