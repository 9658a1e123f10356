#pragma once

#include "views/club/screens/employees/GUIEmployeeTab.h"

class Data;
class ElementEvent;
class GUIClickTooltip;
class GUIDragManager;
class GUIDragTargetSlot;
class GUIEmployeeDragSlot;
class GUIEmployeeTrainingTabStaffContainer;
class GUIEmployeeTrainingTabTrainingContainer;

// The page on which one of the staff, or a former footballer, learns something. The player taps him in the list, or
// drags him into the training.
class GUIEmployeeTrainingTab : public GUIEmployeeTab {
public:
    using GUIEmployeeTab::GUIEmployeeTab;

    void refresh() override;

protected:
    void build() override;
    void onDestroy() override;

private:
    // Returns the employee's place in the list, to which he goes back when he is dropped elsewhere.
    GUIDragTargetSlot* homeOf(const Data* employee) const;
    void onNewPlaces();
    void onEmployeeTapped(const ElementEvent& event);
    // Tells at the tapped place why nobody else can learn now.
    void tellBusy(GUIEmployeeDragSlot* place);
    void arrange();

    Ref<GUIEmployeeTrainingTabStaffContainer> _contStaff;
    Ref<GUIEmployeeTrainingTabTrainingContainer> _contTraining;
    Ref<GUIDragManager> _dragging;
    Ref<GUIClickTooltip> _busy;
};
