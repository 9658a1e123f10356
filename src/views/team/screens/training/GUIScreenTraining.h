#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUITrainingBoostDisplay;
class GUITrainingsReport;
class GUIWindowCloseButton;
class GUI_KQ_Button;
class GUI_KQ_Container;
class TrainingPlanner;

// The club's training week: which programme is trained at which time, and how good a day's plan is. The player can also
// open the report of the past days, which covers the week.
class GUIScreenTraining : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    const Ref<TrainingPlanner>& planner() const { return _planner; }

protected:
    void arrive(const Value& args) override;
    void build() override;

private:
    void buildWeek();
    void onAccount();
    // Opens the report at a day, which is an index in the report, or its LATEST.
    void openReport(int nDay);
    void closeReport();
    // Puts the boost beside the report's cross, or to the edge while there is none.
    void placeBoost();
    void openLatestReport();

    Ref<TrainingPlanner> _planner;
    Ref<GUI_KQ_Container> _container;
    // Whether the week was built for a member.
    bool _bIsPremium = false;
    // All parts of the week. They are hidden while the report is open.
    Ref<GUIElement> _week;
    Ref<GUITrainingBoostDisplay> _boost;
    Ref<GUIWindowCloseButton> _btnCloseReport;
    Ref<GUITrainingsReport> _report;
};
