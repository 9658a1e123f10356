#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club_quest;
class GUIBlittedScrollPane;

// All that a quest has to say, task by task. It opens at the task that the player has to do next.
class GUIActiveQuestDetails : public GUIElement {
public:
    GUIActiveQuestDetails(Sprite* spParent, const Ref<Data_club_quest>& quest) : GUIElement(spParent), _quest(quest) {}

protected:
    void build() override;

private:
    // Build a part of the page, and return where the next one begins.
    double buildIntroduction();
    double buildTask(int nTask, bool bIsNext, double y);

    const Ref<Data_club_quest> _quest;
    Ref<GUIBlittedScrollPane> _scrollPane;
};
