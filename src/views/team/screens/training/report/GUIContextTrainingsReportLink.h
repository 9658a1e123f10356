#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_v_player_master;

// Leads from the report to a footballer. Just before, it sends ElementEvent::COMPLETE_EVENT.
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
