#pragma once

#include "look/panels/GUI_KQ_Window.h"

class Data_player;

// Shows the footballer whom a scratch card has made better, and at which skill.
class GUIWindowTombolaPrizeUpvaluation : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

    // Sets the footballer, once. The skill is "kep", "def", "mid", "wng", "off" or "experience".
    void setData(const Ref<Data_player>& player, const QString& sSkill, double nGain);

protected:
    void constructed() override;
    void init() override;
    void build() override;
};
