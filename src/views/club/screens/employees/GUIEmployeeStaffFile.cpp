#include "views/club/screens/employees/GUIEmployeeStaffFile.h"

#include "core/events/ElementEvent.h"
#include "elements/employee/GUIEmployeeRecord.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "look/controls/MakeButton.h"

void GUIEmployeeStaffFile::build()
{
    constexpr double ButtonHeight = 30, Gap = 6;
    const double w = (_width - Gap) / 2, y = _height - ButtonHeight;
    _record = make<GUIEmployeeRecord>(getContent());
    _record->setSize(_width, y - Gap);
    const auto addButton = [&](double x, const QString& sLocaId, const Literal& sEvent) {
        return makeButton(getContent(), {x, y, w, ButtonHeight}, sLocaId,
                          {this, [=, this] { dispatchEvent(ElementEvent(sEvent, this)); }});
    };
    _btnSalary = addButton(0, u"label_wage_increase_caps"_s, SALARY);
    _btnFire = addButton(w + Gap, u"label_fire_caps"_s, FIRE);
    _btnFire->bRedColored(true);
    _btnFire->redraw();
}

void GUIEmployeeStaffFile::setData(const Value& oType) { _record->setType(oType.toText()); }

const Ref<Data_employee>& GUIEmployeeStaffFile::employee() const { return _record->employee(); }

void GUIEmployeeStaffFile::updateButtons() { showButtons(_bIsInTheMiddle); }

void GUIEmployeeStaffFile::showButtons(bool bIsInTheMiddle)
{
    _bIsInTheMiddle = bIsInTheMiddle;
    _btnFire->bIsVisible(bIsInTheMiddle && employee());
    // Employees of the merchandise are paid in stars, once, and have no wage to talk about.
    _btnSalary->bIsVisible(_btnFire->bIsVisible() && !UtilsEmployee::isMdseEmployee(_record->sEmployeeType()));
}
