#pragma once

#include "look/panels/GUI_KQ_Window.h"

class Data_player;

// One of the club's players who has got better at something, by a scratch card.
class GUIWindowTombolaPrizeUpvaluation : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

    // Called once. The skill is "kep", "def", "mid", "wng", "off" or "experience".
    void setData(const Ref<Data_player>& player, const QString& sStat, double nDiff);

protected:
    void constructed() override;
    void init() override;
    void build() override;
};
