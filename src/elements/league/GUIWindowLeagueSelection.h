#pragma once

#include "look/panels/GUI_KQ_Window.h"

// The window in which a club without a league chooses one. It closes when that is done, and not before.
class GUIWindowLeagueSelection : public GUI_KQ_Window {
protected:
    void constructed() override;
    void build() override;

private:
    void onJoined() { close(); }
};
