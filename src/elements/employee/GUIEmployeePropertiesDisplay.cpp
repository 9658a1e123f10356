#include "elements/employee/GUIEmployeePropertiesDisplay.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsAssets.h"
#include "game/rules/UtilsEmployee.h"

static constexpr double Icon = 16, Gap = 4;

void GUIEmployeePropertiesDisplay::build()
{
    constexpr double Arrow = 10;
    _skill = addRow(u"icons/staff_skill.swf"_s, u"label_skill_colon"_s);
    _motivation = addRow(u"icons/staff_motivation.swf"_s, u"label_motivation_colon"_s);
    if (_styleGUIEmployeePropertiesDisplay->bWithContractDuration)
        _contract = addRow(u"icons/staff_leave.swf"_s, u"label_contract_colon"_s);
    // The icon of the pay comes with the employee: some are paid in stars.
    _pay = addRow({}, u"label_salary_colon"_s);
    _imgTendency = make<GUIImage>(getContent());
    _imgTendency->styleGUIImage()->bImageCentered = true;
    _imgTendency->setSize(Arrow, Arrow);
}

GUIEmployeePropertiesDisplay::Row GUIEmployeePropertiesDisplay::addRow(const QString& sIcon, const QString& sLocaId)
{
    const bool bWithLabels = _styleGUIEmployeePropertiesDisplay->bWithLabels;
    const double y = _nRows++ * ROW_HEIGHT, x = Icon + Gap, w = bWithLabels ? std::floor((_width - x) / 2) : 0;
    const auto icon = make<GUIImage>(getContent());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(UtilsColor::COLOR_GRAY_DARK);
    icon->setSize(Icon, Icon);
    icon->move(0, y + (ROW_HEIGHT - Icon) / 2);
    if (!sIcon.isNull())
        icon->loadImage(sIcon);
    const LabelLook look = colorText(_styleGUIEmployeePropertiesDisplay->nTxtColor).small();
    // Only the caption of the contract has a place for this word.
    if (bWithLabels)
        makeText(getContent(), {x, y, w, ROW_HEIGHT}, look, sLocaId,
                 Value::record({{u"label_contract"_s, GLocale::getLang(u"label_contract"_s)}}))
            ->fitInto(ROW_HEIGHT);
    return {icon, makeText(getContent(), {x + w, y, _width - x - w, ROW_HEIGHT}, look.bold().right())};
}

void GUIEmployeePropertiesDisplay::show(const Row& row, const QString& sText, Rgb nColor)
{
    if (!row.value)
        return;
    row.value->setColor(nColor);
    row.value->setText(sText);
    row.value->fitInto(ROW_HEIGHT);
}

static QString wageText(double nWage)
{
    // From this wage on the amount has the currency's short name and not its symbol.
    constexpr double WithShortName = 10'000'000;
    constexpr int NoDecimals = 0;
    constexpr bool Grouped = true;
    return Conversion::currency(nWage, NoDecimals, Grouped, nWage < WithShortName);
}

void GUIEmployeePropertiesDisplay::setData(const Data_employee& employee)
{
    const StyleGUIEmployeePropertiesDisplay& style = *_styleGUIEmployeePropertiesDisplay;
    // The employee who has the job now, if he is compared with this one.
    const Ref<Data_employee> present =
        style.bWithPropertyComparedWithAppData ? UtilsEmployee::getHired(employee.v_employee_type) : nullptr;
    const auto color = [&](double Data_employee::*property) {
        if (!present || employee.*property == present->*property)
            return style.nTxtColor;
        return employee.*property > present->*property ? style.nBetterPropertyValueColor
                                                       : style.nWorsePropertyValueColor;
    };
    show(_skill, Conversion::number(employee.skill), color(&Data_employee::skill));
    show(_motivation, Conversion::number(employee.motivation), color(&Data_employee::motivation));
    // Employees of the fan shop are paid once, in stars, and stay for days.
    if (UtilsEmployee::isMdseEmployee(employee.v_employee_type))
        showContract(
            GLocale::getLang(u"label_daysduration"_s, Value::record({{u"days"_s, employee.contract_duration}})),
            GLocale::getLang(u"label_starsamount"_s, Value::record({{u"0"_s, employee.wage_init}})),
            u"icons/header_star.swf"_s);
    else
        showContract(GLocale::getLang(u"label_seasons_value"_s, Value::record({{u"0"_s, employee.contract_duration}})),
                     GLocale::getLang(u"label_moneyamount"_s, Value::record({{u"money"_s, wageText(employee.wage)}})),
                     UtilsAssets::getCurrencyIcon());
    showTendency(employee);
}

void GUIEmployeePropertiesDisplay::showContract(const QString& sDuration, const QString& sPay, const QString& sPayIcon)
{
    const Rgb nColor = _styleGUIEmployeePropertiesDisplay->nTxtColor;
    show(_contract, sDuration, nColor);
    show(_pay, sPay, nColor);
    _pay.icon->loadImage(sPayIcon);
}

void GUIEmployeePropertiesDisplay::showTendency(const Data_employee& employee)
{
    constexpr double Most = 100;
    const bool bRises = employee.v_motivation_tendency > 0 && employee.motivation < Most;
    const bool bFalls = employee.v_motivation_tendency < 0 && employee.motivation > 0;
    const bool bIsCompared = _styleGUIEmployeePropertiesDisplay->bWithPropertyComparedWithAppData;
    const bool bHasArrow = !bIsCompared && (bRises || bFalls);
    _imgTendency->bIsVisible(bHasArrow);
    if (!bHasArrow)
        return;
    GUIText& value = *_motivation.value;
    value.setColor(bRises ? UtilsColor::COLOR_TEXT_GREEN : UtilsColor::COLOR_RED);
    _imgTendency->loadImage(bRises ? u"icons/staff_arrow_green.swf"_s : u"icons/staff_arrow_red.swf"_s);
    // Puts the arrow before the figure, in the second row.
    _imgTendency->move(value.x() + value.width() - value.textWidth() - _imgTendency->width() - Gap,
                       ROW_HEIGHT + (ROW_HEIGHT - _imgTendency->height()) / 2, Rounded);
}
