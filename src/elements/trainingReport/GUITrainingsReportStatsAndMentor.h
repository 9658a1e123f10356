#pragma once

#include "core/events/ElementEvent.h"
#include "look/panels/GUIInfoContainer.h"

class Data_training_report;
class GUIDataGrid;
class GUIEmployeePortrait;
class GUI_KQ_TextStepper;

// A table with the figures of a day of training.
class GUITrainingsReportStatsAndMentorDatagrid : public GUIElement {
public:
    static constexpr int ROWS = 8;

    using GUIElement::GUIElement;

    void setData(const Data_training_report& report);

protected:
    void build() override;

private:
    // Add the table's rows from top to bottom. The kinds of cells that one function sets also hold for the rows of the
    // functions after it, until one of these sets others.
    void addEfficiency(const Data_training_report& report);
    void addFocus(const Data_training_report& report);
    void addResults(const Data_training_report& report);
    void addTeamValues(const Data_training_report& report);
    void addTactic(const Data_training_report& report);

    void addRow(const QString& sLabel, const Value& oValue, const Value& oDesc = {});
    // Adds a row with a value before and after the training, and the difference. A boosted one gets an icon.
    void addChange(const QString& sLabel, qint64 nStart, qint64 nEnd, bool bIsBoosted);

    Ref<GUIDataGrid> _grid;
};

// A panel in which the player chooses a day of training, and sees its figures and the mentor's tip. When he has chosen
// another day, the panel sends ElementEvent::CHANGE_EVENT, and its owner calls setData().
class GUITrainingsReportStatsAndMentor : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    void setDays(const QList<Ref<Data_training_report>>& days, int nSelected);
    void setData(const Data_training_report& report);
    int getSelectedIndex() const;

protected:
    void init() override;
    void build() override;

private:
    void onDay(const ElementEvent& event) { dispatchEvent(event); }

    Ref<GUI_KQ_TextStepper> _stpDay;
    Ref<GUIEmployeePortrait> _mentor;
    Ref<GUIText> _txtHint;
    Ref<GUITrainingsReportStatsAndMentorDatagrid> _grid;
};
