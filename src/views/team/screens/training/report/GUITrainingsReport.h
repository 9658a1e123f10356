#pragma once

#include "game/news/NewDay.h"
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
    // Stands for the latest day, where the others are counted from the oldest.
    static constexpr int LATEST = -1;
    // The key under which the HotlinkController keeps a day's nIndex, while the player looks at a footballer from here.
    static constexpr Literal HOTLINK = u"trainingsreport";

    using GUIElement::GUIElement;

    // Reads the reports, and begins with that day.
    void loadData(int nStartDayIndex = LATEST);
    int nDay() const;

protected:
    void build() override;

private:
    void onReports(const Ref<DataVect>& rows);
    void onDay();
    // Goes on to the new day, if the player reads the latest report.
    void onNewDay();
    void keepDay();

    PanelRead _read{this};
    NewDay _newDay;
    QList<Ref<Data_training_report>> _days;
    int _nStartDayIndex = LATEST;
    Ref<KQSprite> _spPanels;
    Ref<GUITrainingsReportTrainingDay> _plan;
    Ref<GUITrainingsReportStatsAndMentor> _stats;
    Ref<GUITrainingsReportPlayerInfo> _injury;
    Ref<GUITrainingsReportCards> _cards;
    QList<Ref<GUITrainingsReportList>> _lists;
};
