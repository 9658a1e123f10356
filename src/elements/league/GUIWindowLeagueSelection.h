#pragma once

#include "look/panels/GUI_KQ_Window.h"

// A club without a league chooses one. The window ends with that, and not before.
class GUIWindowLeagueSelection : public GUI_KQ_Window {
protected:
    void constructed() override;
    void build() override;

private:
    void onJoined() { close(); }
};
