#include "views/club/screens/bank/GUIPersonalInfluenceBubble.h"

#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeeRecord.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsEmployee.h"
#include "look/controls/BareTable.h"
#include "look/controls/MakeButton.h"

void GUIPersonalInfluenceBubble::init()
{
    GUIContextContainer::init();
    _width = 480;
    _height = 354;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::RIGHT;
    styleGUIContextContainer()->bDrawLightBG = true;
}

void GUIPersonalInfluenceBubble::build()
{
    constexpr double Margin = 18, RowHeight = 24;
    // Each duration of an investment has its own yield. The table has room for one: that of the second.
    constexpr int Second = 1, Rows = 4;
    GUIContextContainer::build();
    setLocaTitle(u"label_staff_economist_caps"_s);
    const double y = styleGUIContextContainer()->nHeightTitleBar + Margin;
    const auto record = make<GUIEmployeeRecord>(getContainer());
    record->setSize();
    record->move(Margin, y);
    record->setType(GUI_Enum_Employee::EMPLOYEE_TYPE_ECONOMIST);

    const double xTable = record->width() + 2 * Margin, wTable = _width - xTable - Margin;
    const Ref<GUIDataGrid> table = bareTable(getContainer(), RowHeight);
    table->styleGUIDataGrid()->bHasAdditionalRowSeperatorLines = true;
    table->setSize(wTable, Rows * RowHeight);
    table->move(xTable, y);
    table->addColumn(u"label"_s, 0.7, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::LEFT));
    table->addColumn(u"value"_s, 0.3, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));
    const auto add = [&](const QString& sLocaId, const QString& sValue, Rgb nColor) {
        table->addRow(Value::record(
            {{u"label"_s, GLocale::getLang(sLocaId)}, {u"value"_s, CellText{.sText = sValue, .nColor = nColor}}}));
    };
    const auto percent = [](double nRate) { return Conversion::numToPercentage(nRate, 2); };
    const auto addRates = [&](const QString& sLocaId, double nBase, double nNow) {
        add(sLocaId, percent(nBase), UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
        add(u"label_bonus"_s, record->employee() ? percent(nNow - nBase) : u"0"_s, UtilsColor::COLOR_KQ_GREEN);
    };
    addRates(u"label_base_yield"_s, _rules->base_return_rates.values().value(Second).toNumber(),
             _rules->return_rates.values().value(Second).toNumber());
    addRates(u"label_base_interest"_s, double(_rules->base_interest_rate), _rules->interest_rate);

    const auto button = makeButton(getContainer(), {.w = wTable}, u"label_tostaff_caps"_s,
                                   {this, &GUIPersonalInfluenceBubble::onStaff});
    button->move(xTable, _height - button->height() - Margin);
}

void GUIPersonalInfluenceBubble::onStaff()
{
    closeAtOnce();
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"club"_s, u"employees"_s));
}
