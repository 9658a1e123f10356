#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUITrainingBoostDisplay;
class GUITrainingsReport;
class GUIWindowCloseButton;
class GUI_KQ_Button;
class GUI_KQ_Container;
class TrainingPlanner;

// The club's training week: what is trained when, and how good that is. In its place the player can read the report of
// the past days.
class GUIScreenTraining : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    const Ref<TrainingPlanner>& planner() const { return _planner; }

protected:
    void arrive(const Value& args) override;
    void build() override;

private:
    void buildPlan();
    void onAccount();
    void openReport(int nDay);
    void closeReport();
    void onReport();

    Ref<TrainingPlanner> _planner;
    Ref<GUI_KQ_Container> _container;
    bool _bIsPremium = false;
    // All that gives way to the report.
    Ref<GUIElement> _week;
    Ref<GUITrainingBoostDisplay> _boost;
    Ref<GUIWindowCloseButton> _btnCloseReport;
    Ref<GUITrainingsReport> _report;
};
