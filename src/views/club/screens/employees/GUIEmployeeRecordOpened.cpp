#include "views/club/screens/employees/GUIEmployeeRecordOpened.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "elements/employee/GUIEmployeePropertiesDisplay.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "look/controls/MakeButton.h"

void GUIEmployeeRecordOpened::init()
{
    GUIEmployeeRecord::init();
    _width = OPENED.width();
    _height = OPENED.height();
}

void GUIEmployeeRecordOpened::showEmployee(KQSprite* page)
{
    constexpr double Left = 14, Right = 176, Top = 42, PageWidth = 140, Line = 18, Gap = 8;
    constexpr double ButtonHeight = 30, yLower = 246, yUpper = yLower - ButtonHeight - Gap;
    constexpr int Rows = 4;
    showFolder(page, u"images/employee_record_open_bg.swf"_s);
    showPerson(page, Left, Top, PageWidth, {PageWidth, 160});
    makeText(page, {Right, Top, PageWidth, Line}, greyBoldText(), u"label_staff_"_s + sEmployeeType())->fitInto(Line);
    const auto properties = make<GUIEmployeePropertiesDisplay>(page);
    properties->setSize(PageWidth, Rows * GUIEmployeePropertiesDisplay::ROW_HEIGHT);
    properties->move(Right, Top + Line + Gap);
    properties->setData(*employee());

    constexpr bool Rises = true;
    const auto tell = [this](const Literal& sEvent) {
        return [this, sEvent] { dispatchEvent(ElementEvent(sEvent, this, Rises)); };
    };
    // Employees of the fan shop are paid in stars, once, and have no wage to talk about.
    if (!UtilsEmployee::isMdseEmployee(sEmployeeType()))
        makeButton(page, {Right, yUpper, PageWidth, ButtonHeight}, u"label_wage_increase_caps"_s, {this, tell(SALARY)});
    makeButton(page, {Right, yLower, PageWidth, ButtonHeight}, u"label_fire_caps"_s, {this, tell(FIRE)})
        ->bRedColored(true);
}
