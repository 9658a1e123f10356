#pragma once

#include "look/panels/GUI_KQ_Window.h"

// The window in which a club without a league chooses one. It can't be closed before that.
class GUIWindowLeagueSelection : public GUI_KQ_Window {
protected:
    void constructed() override;
    void build() override;

private:
    void onJoined() { close(); }
};
