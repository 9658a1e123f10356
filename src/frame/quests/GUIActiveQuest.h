#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_club_quest;

// A quest in the list of the quest log: who wants it, how far it is, and its tasks. Only its width is set: it is as
// high as its tasks need. It tells of a tap by ElementMouseEvent::CLICK_EVENT.
class GUIActiveQuest : public GUI_KQ_Content {
public:
    GUIActiveQuest(Sprite* spParent, const Ref<Data_club_quest>& quest) : GUI_KQ_Content(spParent), _quest(quest) {}

    const Ref<Data_club_quest>& quest() const { return _quest; }
    void select(bool bSelect);

protected:
    void init() override;
    void build() override;

private:
    void buildHeader();
    void onTap();

    const Ref<Data_club_quest> _quest;
    Ref<GUI_KQ_Content> _header;
};
