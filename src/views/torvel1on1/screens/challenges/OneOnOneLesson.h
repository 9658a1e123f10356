#pragma once

#include "frame/GameController.h"
#include "frame/GameLayer.h"
#include "pending/GUIQuestQueue.h"

// The tutorial has the player find his first opponent.
inline bool isOneOnOneLesson()
{
    constexpr int Lesson = 55;
    const GameLayer* layer = GameController::getInstance()->gameLayer();
    return layer && layer->questQueue()->isQuestIDActive(Lesson);
}
