#pragma once

#include "runtime/value/Value.h"

// What the tutorial's quests say beside their own texts.
class UtilsTutorial {
public:
    // Returns what stands in the text fields of a task's picture, in their order. Each is a language key or a text to
    // show as it is. An empty one stands for the club's name.
    static QList<QString> getLabel(int nQuestId, int nTaskId);
    // Returns the values for the placeholders in a quest's texts.
    static Value getReplacement(int nQuestId);
    // Returns the name of the next day, as the training plan has it.
    static QString getTomorrowLabel();
};
