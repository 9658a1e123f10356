#pragma once

#include "core/datas/ShownRecords.h"
#include "look/controls/PanelRead.h"

class Data_training_report;
class GUITrainingsReportCards;
class GUITrainingsReportList;
class GUITrainingsReportPlayerInfo;
class GUITrainingsReportStatsAndMentor;
class GUITrainingsReportTrainingDay;

// Reports the results of the past days of training.
class GUITrainingsReport : public GUIElement {
public:
    // Stands for the latest day. Days have numbers, and the oldest one is 0.
    static constexpr int LATEST = -1;
    // The HotlinkController's key for the day of the report, while the player looks at one of its footballers.
    static constexpr Literal DAY_TO_RETURN_TO = u"trainingsreport";

    using GUIElement::GUIElement;

    // Reads all reports, and shows that of the day.
    void loadData(int nStartDayIndex = LATEST);
    int nDay() const;

protected:
    void build() override;

private:
    void onReports(const Ref<DataVect>& rows);
    void onDay();
    // Keeps the day for the player's return.
    void keepDay();

    PanelRead _read{this};
    QList<Ref<Data_training_report>> _days;
    // The report that the panels show.
    ShownRecords _shown;
    int _nStartDayIndex = LATEST;
    Ref<KQSprite> _spPanels;
    Ref<GUITrainingsReportTrainingDay> _plan;
    // The figures of the day. In this panel the player also chooses the day.
    Ref<GUITrainingsReportStatsAndMentor> _stats;
    Ref<GUITrainingsReportPlayerInfo> _injury;
    Ref<GUITrainingsReportCards> _cards;
    // The lists by their kinds.
    QList<Ref<GUITrainingsReportList>> _lists;
};
