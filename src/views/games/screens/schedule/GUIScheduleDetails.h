#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Container.h"

class Data_v_match_master;
class GUIMatchFormations;
class GUIMatchReport;
class GUIMatchReport1on1;
class GUIScrollableTabSheet;
class MatchReports;

// The match that is chosen in the schedule: its report, both line-ups, and what two managers have agreed on.
class GUIScheduleDetails : public GUI_KQ_Container {
public:
    GUIScheduleDetails(Sprite* spParent, bool bIsUser);

    void showMatch(const Ref<Data_v_match_master>& match);

protected:
    void init() override;
    void build() override;

private:
    enum Tab { INFOS, LINEUP, ONE_ON_ONE, Tabs };

    void buildInfos(KQSprite* page);
    void buildLineups(KQSprite* page);
    void build1on1(KQSprite* page);
    template <class Page>
    Ref<Page> makePage(KQSprite* page, Tab tab);

    void onReport();
    void onNoReport();
    void onRefused();
    void enableTab(Tab tab, bool bEnable, const QString& sTooltip = {});
    // Fills the open page, if there is something new in the report.
    void fillPage();
    void onSlides();

    const bool _bIsUser;
    const Ref<MatchReports> _reports;
    Ref<GUIScrollableTabSheet> _tabSheet;
    Ref<GUIMatchReport> _infos;
    Ref<GUIMatchFormations> _lineups;
    Ref<GUIMatchReport1on1> _1on1;
    PanelRead _read{this};
    // Whether the tab is filled, by its index.
    std::array<bool, Tabs> _bIsFilled = {};
};
