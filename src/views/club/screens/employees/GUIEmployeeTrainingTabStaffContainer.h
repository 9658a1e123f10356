#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data;
class Data_employee;
class GUIBlittedScrollPane;
class GUIEmployeeDragSlot;
class GUI_KQ_CheckBox;

// The list of all who can be trained: the staff, and former footballers. The player drags them from their places into
// the training; a check box hides those who are trained already. ElementEvent::CHANGE_EVENT tells that the list was
// built anew, with new places.
class GUIEmployeeTrainingTabStaffContainer : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Reads the staff anew. Must be called once after setSize(), since the list is empty until then.
    void update();
    const std::vector<Ref<GUIEmployeeDragSlot>>& places() const { return _places; }
    // Returns an employee's place; nullptr while he is not in the list.
    GUIEmployeeDragSlot* homeOf(const Data* employee) const;

protected:
    void build() override;

private:
    void addCategory(const QString& sLocaId, const QList<Ref<Data_employee>>& employees);

    Ref<GUIBlittedScrollPane> _list;
    Ref<GUI_KQ_CheckBox> _cbFilterTrained;
    std::vector<Ref<GUIEmployeeDragSlot>> _places;
    Ref<GUIElement> _content;
    // Where the content ends so far.
    double _yEnd = 0;
    // What the places show, as a text for each.
    QStringList _shown;
};
