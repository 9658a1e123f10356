#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_v_player_master;

// A bubble at a footballer in the training report. Its button leads to the footballer's profile, or to a youth
// player in the youth squad. ElementEvent::COMPLETE_EVENT tells that the player is about to go there.
class GUIContextTrainingsReportLink : public GUIContextContainer {
public:
    GUIContextTrainingsReportLink(GUIElement* row, const Ref<Data_v_player_master>& player)
        : GUIContextContainer(row),
          _player(player)
    {}

protected:
    void init() override;
    void build() override;

private:
    void onGo();

    const Ref<Data_v_player_master> _player;
};
