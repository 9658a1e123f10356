#pragma once

#include "core/remoteservice/PendingRead.h"
#include "look/panels/GUI_KQ_Content.h"

class DataVect;
class GUIBlittedScrollPane;
struct LeagueId;

// The season of a league by match days, opened where it stands now.
class GUILeagueMatchSchedule : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    void getData(const LeagueId& league);

protected:
    void init() override;
    void build() override;

private:
    void onMatches(const Ref<DataVect>& rows);
    void onFailure();

    Ref<GUIBlittedScrollPane> _scrollPane;
    PendingRead _call;
};
