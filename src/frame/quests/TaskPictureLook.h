#pragma once

#include "core/ui/text/MakeText.h"

#include <QPointF>

// How a text looks in the picture of a task, and where it begins, measured from the origin of its place.
struct TaskPictureLook {
    LabelLook text;
    QPointF offset;

    // Returns the look of an item of UtilsTutorial::getLabel(), which count from 0. A sentence has several lines.
    static TaskPictureLook of(int nQuestId, int nTaskId, int nItem, bool bIsSentence);
};
