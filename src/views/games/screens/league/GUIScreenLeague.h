#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUILeagueAllocation;
class GUILeagueDetails;

// A league, the own one unless another is asked for. A club that has none yet chooses it here.
class GUIScreenLeague : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void arrive(const Value& args) override;
    void build() override;

private:
    void onJoined();

    Ref<GUILeagueDetails> _leagueDetails;
    Ref<GUILeagueAllocation> _leagueAllocation;
};
