#pragma once

#include "views/club/screens/employees/GUIEmployeeTab.h"

class ElementEvent;
class GUICoverFlow;
class GUIEmployeeSelector;

// The staff: a ring of files, one for each job, and below it the portraits of all.
class GUIEmployeeStaffTab : public GUIEmployeeTab {
public:
    using GUIEmployeeTab::GUIEmployeeTab;

    void refresh() override;

protected:
    void build() override;

private:
    // Turns the ring to the job that the player has selected, without an event. handler().nType() is that job's index,
    // on all pages of the screen.
    void showSelectedFile();
    void onFile();
    void onPortrait();
    void onFire(const ElementEvent& event);
    void onSalary(const ElementEvent& event);

    Ref<GUICoverFlow> _files;
    Ref<GUIEmployeeSelector> _jobs;
};
