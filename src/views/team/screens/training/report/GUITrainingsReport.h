#pragma once

#include "game/news/NewDay.h"
#include "look/controls/PanelRead.h"

class Data_training_report;
class GUITrainingsReportCards;
class GUITrainingsReportList;
class GUITrainingsReportPlayerInfo;
class GUITrainingsReportStatsAndMentor;
class GUITrainingsReportTrainingDay;

// Reports the results of the past days of training. A player who goes to a footballer from here comes back to the same
// day: its nIndex lies under this key in the HotlinkController.
class GUITrainingsReport : public GUIElement {
public:
    static constexpr Literal HOTLINK = u"trainingsreport";

    using GUIElement::GUIElement;

    // Reads the reports. The day to begin with is counted from the oldest; -1 is the latest one.
    void loadData(int nStartDayIndex = -1);
    int nDay() const;

protected:
    void build() override;

private:
    void onReports(const Ref<DataVect>& rows);
    void onDay();
    // Shows today's report to a player who reads the latest one.
    void onNewDay();
    void keepDay();

    PanelRead _read{this};
    NewDay _newDay;
    QList<Ref<Data_training_report>> _days;
    int _nStartDayIndex = -1;
    Ref<KQSprite> _spPanels;
    Ref<GUITrainingsReportTrainingDay> _plan;
    Ref<GUITrainingsReportStatsAndMentor> _stats;
    Ref<GUITrainingsReportPlayerInfo> _injury;
    Ref<GUITrainingsReportCards> _cards;
    QList<Ref<GUITrainingsReportList>> _lists;
};
