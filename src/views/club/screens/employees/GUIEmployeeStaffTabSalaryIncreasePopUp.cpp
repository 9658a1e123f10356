#include "views/club/screens/employees/GUIEmployeeStaffTabSalaryIncreasePopUp.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "look/controls/GUI_KQ_TextStepper.h"

static constexpr double Margin = 20, Face = 110, Line = 20, RowHeight = 28;

void GUIEmployeeStaffTabSalaryIncreasePopUp::init()
{
    GUIPopUp::init();
    _width = 700;
    _height = 350;
    styleGUIPopUp()->sButtonPosLabelKey = u"label_confirm_caps"_s;
}

void GUIEmployeeStaffTabSalaryIncreasePopUp::build()
{
    GUIPopUp::build();
    setTitle(GLocale::getLang(u"label_wage_increase_caps"_s));
    const auto portrait = make<GUIEmployeePortrait>(getContainer());
    portrait->styleEmployeePortrait()->bHasBackground = portrait->styleEmployeePortrait()->bHasOutline = true;
    portrait->setSize(Face, Face);
    portrait->move(Margin, Margin);
    portrait->setData(*_employee->v_employee_portrait);
    const Ref<GUIText> name =
        makeText(getContainer(), {Margin, Margin + Face + 4, Face}, greyBoldText().wrapped(2).center());
    name->setText(UtilsEmployee::getFullName(*_employee));

    const double x = 2 * Margin + Face, w = getContainerWidth() - x - Margin;
    makeText(getContainer(), {x, Margin, w, 2 * Line}, noteText(), u"text_wage_increase"_s,
             Value::record({{u"wage"_s, Conversion::currency(_employee->wage)}}))
        ->fitInto(2 * Line);
    _stpIncrease = addOffer(Margin + 2 * Line, u"label_wage_increase"_s, _employee->v_wage_increase_values,
                            _employee->v_wage_increase_allowed, _employee->v_wage_increase_days);
    _stpBonus = addOffer(_stpIncrease->y() + RowHeight + Margin / 2, u"label_wage_bonus"_s, _employee->v_bonus_values,
                         _employee->v_bonus_allowed, _employee->v_bonus_increase_days);
    onChange();
}

// Adds a choice of offers. An offer that the employee has had lately is not made again.
Ref<GUI_KQ_TextStepper> GUIEmployeeStaffTabSalaryIncreasePopUp::addOffer(double y, const QString& sLocaId,
                                                                         const Value& oPercents, bool bIsAllowed,
                                                                         qint64 nDaysToWait)
{
    const double x = 2 * Margin + Face, w = getContainerWidth() - x - Margin;
    makeText(getContainer(), {x, y, w, Line}, greyBoldText().small(), sLocaId)->fitInto(Line);
    const auto stepper = make<GUI_KQ_TextStepper>(getContainer());
    stepper->name(sLocaId);
    stepper->setSize(w, RowHeight);
    stepper->move(x, y + Line);
    QStringList offers{GLocale::getLang(u"label_none"_s)};
    for (const Value& nPercent : oPercents.values())
        offers.append(GLocale::getLang(
            u"label_wage_offer"_s,
            Value::record(
                {{u"percent"_s, nPercent},
                 {u"amount"_s, Conversion::currency(std::round(_employee->wage * nPercent.toNumber() / 100))}})));
    stepper->addItems(offers);
    if (!bIsAllowed)
        stepper->disable(GLocale::getLang(u"text_wage_increase_wait"_s, Value::record({{u"days"_s, nDaysToWait}})));
    stepper->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIEmployeeStaffTabSalaryIncreasePopUp::onChange});
    return stepper;
}

int GUIEmployeeStaffTabSalaryIncreasePopUp::indexOfOffer(const Ref<GUI_KQ_TextStepper>& stepper)
{
    return stepper->bEnabled() ? stepper->getSelectedIndex() - 1 : -1;
}

void GUIEmployeeStaffTabSalaryIncreasePopUp::onChange()
{
    enableIf(btnYes(), getSelectedIncreaseID() >= 0 || getSelectedBonus() >= 0);
}
