#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_club_quest;
class GUI_KQ_TabSheet;

// The quest that is selected in the log: what it is about, and what it brings.
class GUIQuestDetails : public GUI_KQ_Content {
public:
    GUIQuestDetails(Sprite* spParent, const Ref<Data_club_quest>& quest) : GUI_KQ_Content(spParent), _quest(quest) {}

protected:
    void build() override;

private:
    void buildTasks(KQSprite* page);
    void buildRewards(KQSprite* page);

    const Ref<Data_club_quest> _quest;
    Ref<GUI_KQ_TabSheet> _tabs;
};
