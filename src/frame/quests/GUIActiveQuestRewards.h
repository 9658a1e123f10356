#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club_quest;
class GUI_KQ_Button;

// What the player gets for a quest, and the button that collects it, which is enabled when all tasks are done.
class GUIActiveQuestRewards : public GUIElement {
public:
    GUIActiveQuestRewards(Sprite* spParent, const Ref<Data_club_quest>& quest) : GUIElement(spParent), _quest(quest) {}

protected:
    void build() override;

private:
    void onCollect();

    const Ref<Data_club_quest> _quest;
    Ref<GUI_KQ_Button> _btnCollect;
};
