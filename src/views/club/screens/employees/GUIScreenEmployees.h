#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUIEmployeeApplicationTabIndicator;
class GUIEmployeeTab;
class GUI_KQ_TabSheet;

// Shows the club's staff in four tabs: the employees, their training, applications, and the advertisement for more.
class GUIScreenEmployees : public GUI_KQ_Screen {
public:
    enum Tab { TAB_STAFF, TAB_TRAINING, TAB_APPLICATION, TAB_JOB_ADS, Tabs };

    using GUI_KQ_Screen::GUI_KQ_Screen;

    void hide() override;

protected:
    void build() override;
    // Opens the applications for a job if the argument is a record with "screen", which is TAB_APPLICATION, and
    // "employee", the type of the job.
    void arrive(const Value& args) override;

private:
    void addPage(const Ref<GUIEmployeeTab>& page);
    void onTab();
    void onChanged();
    void onBusy();

    Ref<GUI_KQ_TabSheet> _tabSheet;
    Ref<GUIEmployeeApplicationTabIndicator> _appCounter;
    std::vector<Ref<GUIEmployeeTab>> _pages;
    bool _bHasArrived = false;
};
