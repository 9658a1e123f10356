#pragma once

#include "game/gateway/LeagueId.h"
#include "look/panels/GUI_KQ_Container.h"

class GUILeagueYouthMatchSchedule;
class GUIYouthAwardInfoContainer;
class GUI_KQ_TabSheet;

// A youth league's match days, and what its first two win.
class GUIYouthLeagueInformations : public GUI_KQ_Container {
public:
    enum Tab { TAB_MATCHES, TAB_AWARDS };

    using GUI_KQ_Container::GUI_KQ_Container;

    // Reads the matches of a league, also when they are there already.
    void getData(const LeagueId& league);

protected:
    void build() override;

private:
    void buildAwards(KQSprite* page);
    void showAwards();

    Ref<GUI_KQ_TabSheet> _tabSheet;
    Ref<GUILeagueYouthMatchSchedule> _schedule;
    // What the league's first two win, in their order; empty until the player has opened that page.
    QList<Ref<GUIYouthAwardInfoContainer>> _awards;
};
