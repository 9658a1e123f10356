#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Container.h"

class Data_v_match_master;
class GUIMatchFormations;
class GUIMatchReport;
class GUIMatchReport1on1;
class GUIScrollableTabSheet;
class MatchReports;

// The match that is chosen in the schedule, on three tabs: its report, both line-ups, and the terms of a one-on-one.
class GUIScheduleDetails : public GUI_KQ_Container {
public:
    // Tell that the report of a match which the player has chosen is being read, and that this has ended.
    static constexpr Literal REPORT_READING = u"scheduleReportReading";
    static constexpr Literal REPORT_READ = u"scheduleReportRead";

    // Makes the details beside the own club's schedule (bIsUser), or beside another club's.
    GUIScheduleDetails(Sprite* spParent, bool bIsUser);

    // Reads and shows the match. It is chosen if the player has tapped it, or asked for its page. For nullptr, on an
    // empty page, the report and the line-ups stay.
    void showMatch(const Ref<Data_v_match_master>& match, bool bIsChosen);
    // Opens the tab with the report.
    void openInfos();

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

    // Called when a read has ended, with or without a report.
    void endReading();
    void onReport();
    // Hides the report, since the match has none. If it could not be read, onRefused() follows, and lets the player try
    // again.
    void onNoReport();
    void onRefused();
    // Enables or disables a tab. If a disabled one is open, the first tab opens. The tooltip says why it is disabled.
    void enableTab(Tab tab, bool bEnable, const QString& sTooltip = {});
    void showPage();
    // Fills the open page, unless it shows the present report already.
    void fillPage();
    // Shows the ground for the dots of the report's slides, or hides it where there are no slides.
    void showGroundOfDots();

    const bool _bIsUser;
    const Ref<MatchReports> _reports;
    Ref<GUIScrollableTabSheet> _tabSheet;
    Ref<GUIMatchReport> _infos;
    Ref<GUIMatchFormations> _lineups;
    Ref<GUIMatchReport1on1> _1on1;
    PanelRead _read{this};
    // Which tabs show the present report.
    std::array<bool, Tabs> _bIsFilled = {};
};
