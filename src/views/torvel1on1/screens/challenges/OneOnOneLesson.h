#pragma once

#include "game/rules/Quests.h"

// Whether the tutorial is at its quest in which the player lets the game find his first opponent.
inline bool isOneOnOneLesson()
{
    constexpr int Lesson = 55;
    return Quests::current().tutorialInProgress() && Quests::current().isQuestIDActive(Lesson);
}
