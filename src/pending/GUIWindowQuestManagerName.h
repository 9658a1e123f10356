#pragma once

#include "game/records/DataQuest.h"
#include "look/panels/GUI_KQ_Window.h"

// A quest in which the player gives his manager a name.
class GUIWindowQuestManagerName : public GUI_KQ_Window {
public:
    explicit GUIWindowQuestManagerName(const Ref<Data_club_quest>& /*dataClubQuest*/) {}

protected:
    void constructed() override
    {
        GUI_KQ_Window::constructed();
        setSize(500, 300);
    }
};
