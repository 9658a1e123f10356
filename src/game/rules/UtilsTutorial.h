#pragma once

#include "runtime/value/Value.h"

// Texts of the tutorial's quests that stand in no language file as they are.
class UtilsTutorial {
public:
    // Returns what a task's picture says in its text fields, in their order: language keys, and values as they are. An
    // empty one stands for the club's name.
    static QList<QString> getLabel(int nQuestId, int nTaskId);
    // Returns what stands in a quest's texts for their placeholders.
    static Value getReplacement(int nQuestId);
    static QString getTomorrowLabel();
};
