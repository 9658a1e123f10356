#pragma once

#include "container/GUI_KQ_Window.h"
#include "datas/DataQuest.h"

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
