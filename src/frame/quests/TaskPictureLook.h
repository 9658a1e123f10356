#pragma once

#include "core/ui/text/MakeText.h"

#include <QPointF>

// How a text looks in the picture of a task, and where it begins, measured from the origin of its place.
struct TaskPictureLook {
    LabelLook text;
    QPointF offset;

    // Returns the look of the text that stands at the index nItem of UtilsTutorial::getLabel(). A sentence is wrapped,
    // since it is too long for one line.
    static TaskPictureLook of(int nQuestId, int nTaskId, int nItem, bool bIsSentence);
};
