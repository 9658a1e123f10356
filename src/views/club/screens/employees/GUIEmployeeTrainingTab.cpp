#include "views/club/screens/employees/GUIEmployeeTrainingTab.h"

#include "core/events/DragManagerEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/dragging/GUIDragManager.h"
#include "game/records/DataEmployee.h"
#include "views/club/screens/employees/GUIEmployeeDragSlot.h"
#include "views/club/screens/employees/GUIEmployeeTrainingTabStaffContainer.h"
#include "views/club/screens/employees/GUIEmployeeTrainingTabTrainingContainer.h"

void GUIEmployeeTrainingTab::build()
{
    constexpr double ListWidth = 330, Gap = 10;
    _contStaff = make<GUIEmployeeTrainingTabStaffContainer>(getContent());
    _contStaff->setSize(ListWidth, _height);
    _contTraining = make<GUIEmployeeTrainingTabTrainingContainer>(getContent());
    _contTraining->setSize(_width - ListWidth - Gap, _height);
    _contTraining->move(ListWidth + Gap, 0);
    _contTraining->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeTrainingTab::arrange});

    _dragging = make<GUIDragManager>(
        [self = Weak(this)](const Data* employee) { return self ? self->homeOf(employee) : nullptr; });
    // Only a pull to the side lifts an employee: up and down, and however slowly, the finger moves the list.
    StyleGUIDragManager& style = *_dragging->styleGUIDragManager();
    style.bUseCustomDragParams = true;
    style.nCustomDragOffsetX = 30;
    style.nCustomDragOffsetY = style.nCustomDragDelay = std::numeric_limits<double>::infinity();
    _dragging->enableDragging();
    _dragging->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIEmployeeTrainingTab::onEmployeeTapped});
    _dragging->addEventListener(DragManagerEvent::SLOT_FILLED, {this, &GUIEmployeeTrainingTab::arrange});
    _contStaff->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeTrainingTab::onNewPlaces});
}

void GUIEmployeeTrainingTab::onDestroy()
{
    if (_dragging)
        _dragging->destroy();
    GUIEmployeeTab::onDestroy();
}

GUIDragTargetSlot* GUIEmployeeTrainingTab::homeOf(const Data* employee) const { return _contStaff->homeOf(employee); }

void GUIEmployeeTrainingTab::refresh()
{
    _contStaff->update();
    _contTraining->update();
    arrange();
}

// Puts the employees into the new places of the list.
void GUIEmployeeTrainingTab::onNewPlaces()
{
    // An employee who is just being dragged goes back, since his place is gone.
    _dragging->disableDragging();
    _dragging->removeAllTargetSlots();
    for (const Ref<GUIEmployeeDragSlot>& place : _contStaff->places())
        _dragging->addTargetSlot(place);
    _dragging->addTargetSlot(_contTraining->slot());
    _dragging->enableDragging();
    arrange();
}

// Puts an employee who was tapped in the list into the training, unless somebody is learning already.
void GUIEmployeeTrainingTab::onEmployeeTapped(const ElementEvent& event)
{
    auto* const place = static_cast<GUIEmployeeDragSlot*>(event.element().get());
    if (place != _contTraining->slot()) {
        if (handler().inTraining())
            tellBusy(place);
        else
            _contTraining->slot()->setItemData(place->employee());
    }
    arrange();
}

void GUIEmployeeTrainingTab::tellBusy(GUIEmployeeDragSlot* place)
{
    if (_busy)
        _busy->destroy();
    _busy = make<GUIClickTooltip>(place);
    _busy->setLocaText(u"text_stafftraining_busy"_s);
    _busy->open();
}

// Puts all employees into the places that they own in the list, except for the one in the training.
void GUIEmployeeTrainingTab::arrange()
{
    // Whoever is still on his way to a place calls this again when he arrives.
    if (_dragging->bHasItemsOnTheirWay())
        return;
    const Ref<Data_employee> candidate = _contTraining->slot()->employee();
    for (const Ref<GUIEmployeeDragSlot>& place : _contStaff->places()) {
        const Ref<Data_employee> wanted = place->owner() == candidate ? nullptr : place->owner();
        if (place->employee() != wanted)
            place->setItemData(wanted);
    }
}
