#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club_quest;

// A task in the log: a box, ticked when it is done, and its title. Only the width is set: the height follows from the
// title.
class GUIQuestTaskTitle : public GUIElement {
public:
    // Makes the title of a task. The task that the player has to do next stands out.
    GUIQuestTaskTitle(Sprite* spParent, const Ref<Data_club_quest>& quest, int nTask, bool bIsNext)
        : GUIElement(spParent),
          _quest(quest),
          _nTask(nTask),
          _bIsNext(bIsNext)
    {}

protected:
    void build() override;

private:
    const Ref<Data_club_quest> _quest;
    const int _nTask;
    const bool _bIsNext;
};
