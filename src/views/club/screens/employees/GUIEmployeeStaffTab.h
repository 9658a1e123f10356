#pragma once

#include "views/club/screens/employees/GUIEmployeeTab.h"

class ElementEvent;
class GUIEmployeeSelector;
class GUIEmployeeSlideShow;

// The staff: a ring of file cards, one for each job, and below it the portraits of all.
class GUIEmployeeStaffTab : public GUIEmployeeTab {
public:
    using GUIEmployeeTab::GUIEmployeeTab;

    void refresh() override;

protected:
    void build() override;

private:
    // Opens the card of the job that the player has selected. handler().nType() is that job's index, on all pages of
    // the screen.
    void showSelectedFile();
    void onFile();
    void onPortrait();
    void onFire(const ElementEvent& event);
    void onSalary(const ElementEvent& event);

    Ref<GUIEmployeeSlideShow> _files;
    Ref<GUIEmployeeSelector> _jobs;
};
