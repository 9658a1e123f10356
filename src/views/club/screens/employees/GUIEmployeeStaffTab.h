#pragma once

#include "views/club/screens/employees/GUIEmployeeTab.h"

class ElementEvent;
class GUICoverFlow;
class GUIEmployeeSelector;

// The staff, job by job: a ring of files, which turn under the finger, above the faces of all.
class GUIEmployeeStaffTab : public GUIEmployeeTab {
public:
    using GUIEmployeeTab::GUIEmployeeTab;

    void refresh() override;

protected:
    void build() override;

private:
    void onFile();
    void onPortrait();
    void onFire(const ElementEvent& event);
    void onSalary(const ElementEvent& event);

    Ref<GUICoverFlow> _files;
    Ref<GUIEmployeeSelector> _empSelector;
};
