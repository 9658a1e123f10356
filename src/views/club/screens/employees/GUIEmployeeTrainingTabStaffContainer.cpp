#include "views/club/screens/employees/GUIEmployeeTrainingTabStaffContainer.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "views/club/screens/employees/GUIEmployeeDataHandler.h"
#include "views/club/screens/employees/GUIEmployeeDragSlot.h"

static constexpr double Margin = 8, Line = 24, PlaceHeight = 46;

void GUIEmployeeTrainingTabStaffContainer::build()
{
    constexpr double Box = 17, Footer = 36;
    GUIInfoContainer::build();
    setLocaTitle(u"label_stafftraining_list"_s);
    const double h = getContainerHeight() - Footer;
    _list = make<GUIBlittedScrollPane>(getContainer());
    _list->setSize(_width - 2 * Margin, h - Margin);
    _list->move(Margin, Margin);
    _cbFilterTrained = make<GUI_KQ_CheckBox>(getContainer());
    _cbFilterTrained->styleGUICheckBox()->styleGUITextLabel->bBold = false;
    _cbFilterTrained->setSize(Box, Box);
    _cbFilterTrained->move(2 * Margin, h + (Footer - Box) / 2, Rounded);
    _cbFilterTrained->setLocaLabel(u"label_stafftraining_filter"_s);
    _cbFilterTrained->fitLabel(_width - 4 * Margin);
    _cbFilterTrained->select(true);
    _cbFilterTrained->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                       {this, &GUIEmployeeTrainingTabStaffContainer::update});
}

void GUIEmployeeTrainingTabStaffContainer::update()
{
    using Employees = GUIEmployeeDataHandler::Employees;
    Employees staff = GUIEmployeeDataHandler::staff(), players = GUIEmployeeDataHandler::aspirants();
    // An employee who is learning already stands beside the list.
    using Enum = GUI_Enum_Employee;
    const bool bHidesTrained = _cbFilterTrained->bIsSelected();
    for (Employees* employees : {&staff, &players})
        employees->removeIf([=](const Ref<Data_employee>& employee) {
            return employee->training_state == Enum::TRAINING_STATE_IN_TRAINING ||
                   (bHidesTrained && employee->training_state == Enum::TRAINING_STATE_TRAINED);
        });
    // The list stays under the finger while nothing in it changes.
    QStringList wanted;
    for (const Ref<Data_employee>& employee : staff + players)
        wanted.append(u"%1 %2 %3 %4"_s.arg(employee->employee_id)
                          .arg(employee->v_employee_type, employee->training_state)
                          .arg(employee->skill));
    if (_content && wanted == _shown)
        return;
    _shown = wanted;
    _places.clear();
    if (_content)
        _content->destroy();
    _content = make<GUIElement>(_list->getContainer());
    _yEnd = 0;
    addCategory(u"label_employees_caps"_s, staff);
    addCategory(u"label_player_caps"_s, players);
    _list->update();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIEmployeeTrainingTabStaffContainer::addCategory(const QString& sLocaId,
                                                       const QList<Ref<Data_employee>>& employees)
{
    constexpr double Gap = 4;
    const double w = _list->getContainerWidth();
    makeText(_content, {0, _yEnd, w, Line}, greyBoldText().small(), sLocaId)->fitInto(Line);
    _yEnd += Line;
    for (const Ref<Data_employee>& employee : employees) {
        const auto place = make<GUIEmployeeDragSlot>(_content, employee);
        place->name(u"train%1"_s.arg(employee->employee_id));
        place->setSize(w - Gap, PlaceHeight);
        place->move(0, _yEnd);
        place->setItemData(employee);
        _places.push_back(place);
        _yEnd += PlaceHeight + Gap;
    }
}

GUIEmployeeDragSlot* GUIEmployeeTrainingTabStaffContainer::homeOf(const Data* employee) const
{
    const auto found = std::ranges::find(
        _places, employee, [](const Ref<GUIEmployeeDragSlot>& place) -> const Data* { return place->owner(); });
    return found == _places.end() ? nullptr : found->get();
}
