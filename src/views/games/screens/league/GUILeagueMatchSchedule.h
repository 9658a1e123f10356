#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Content.h"

class DataVect;
class GUIBlittedScrollPane;
class GUIInfoMatchDay;
struct LeagueId;

// The season of a league by match days, opened where it stands now.
class GUILeagueMatchSchedule : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    // Also anew.
    void getData(const LeagueId& league);

protected:
    void init() override;
    void build() override;

private:
    void onMatches(const Ref<DataVect>& rows);

    Ref<GUIBlittedScrollPane> _scrollPane;
    std::vector<Ref<GUIInfoMatchDay>> _days;
    PanelRead _read{this};
};
