#include "views/club/screens/merchandising/GUIMdseEmpContBubble.h"

#include "elements/employee/GUIEmployeeRecord.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsEmployee.h"
#include "look/controls/MakeButton.h"

// The employees of the merchandise.
static constexpr Literal Types[] = {GUI_Enum_Employee::EMPLOYEE_TYPE_SUPERVISOR,
                                    GUI_Enum_Employee::EMPLOYEE_TYPE_SALESMANAGER};

void GUIMdseEmpContBubble::init()
{
    GUIContextContainer::init();
    _width = 550;
    _height = 470;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::LEFT;
    styleGUISimpleContextContainer()->bCenterInParent = true;
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
}

void GUIMdseEmpContBubble::build()
{
    constexpr double Gap = 20, Button = 120, FromBottom = 40;
    GUIContextContainer::build();
    setLocaTitle(u"label_staff_caps"_s);
    const auto button = makeButton(getContainer(), {.w = Button, .h = 32}, u"label_tostaff_caps"_s,
                                   {this, &GUIMdseEmpContBubble::onStaff});
    button->move((_width - Button) / 2, _height - button->height() - FromBottom);
    const double nTop = styleGUIContextContainer()->nHeightTitleBar;
    // The two employees stand on either side of the middle.
    double nSide = -1;
    for (const Literal& sType : Types) {
        const auto record = make<GUIEmployeeRecord>(getContainer());
        record->setSize();
        record->move(_width / 2 + nSide * (record->width() + Gap) / 2 - record->width() / 2,
                     (nTop + button->y() - record->height()) / 2, Rounded);
        record->setType(sType);
        nSide = 1;
    }
}

void GUIMdseEmpContBubble::onStaff()
{
    closeAtOnce();
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"club"_s, u"employees"_s));
}
