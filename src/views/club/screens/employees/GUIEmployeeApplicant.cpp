#include "views/club/screens/employees/GUIEmployeeApplicant.h"

#include "core/ui/text/MakeText.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "elements/employee/GUIEmployeePropertiesDisplay.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"

void GUIEmployeeApplicant::build()
{
    constexpr int Rows = 4;
    constexpr double Line = 18, hRows = Rows * GUIEmployeePropertiesDisplay::ROW_HEIGHT;
    GUI_KQ_Content::build();
    const double w = _width - 2 * MARGIN, yRows = _height - _nFooter - hRows - MARGIN;
    double y = MARGIN;
    const auto addLine = [&](const LabelLook& look, const QString& sText) {
        const Ref<GUIText> text = makeText(getContainer(), {MARGIN, y, w, Line}, look);
        text->setText(sText);
        text->fitInto(Line);
        y += Line;
    };
    addLine(greyBoldText(), UtilsEmployee::getFullName(*_applicant));
    if (!_applicant->v_coach_type.isEmpty())
        addLine(greyText().small(), UtilsEmployee::getCoachTypeLabel(_applicant->v_coach_type));
    const auto portrait = make<GUIEmployeePortrait>(getContainer());
    portrait->styleEmployeePortrait()->bHasBackground = portrait->styleEmployeePortrait()->bHasOutline = true;
    portrait->setSize(w, yRows - y - MARGIN);
    portrait->move(MARGIN, y + MARGIN / 2);
    portrait->setData(*_applicant->v_employee_portrait);
    // Colours tell where the applicant is better or worse than the employee who has the job now.
    const auto properties = make<GUIEmployeePropertiesDisplay>(getContainer());
    properties->styleGUIEmployeePropertiesDisplay()->bWithPropertyComparedWithAppData = true;
    properties->setSize(w, hRows);
    properties->move(MARGIN, yRows);
    properties->setData(*_applicant);
}
