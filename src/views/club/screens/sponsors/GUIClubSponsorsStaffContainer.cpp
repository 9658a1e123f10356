#include "views/club/screens/sponsors/GUIClubSponsorsStaffContainer.h"

#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeeRecord.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataEmployee.h"
#include "game/records/DataFinance.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsEmployee.h"
#include "look/controls/BareTable.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/club/screens/sponsors/SponsorDeals.h"

static constexpr double Margin = 14;

void GUIClubSponsorsStaffContainer::build()
{
    constexpr double RowHeight = 28;
    // The header, and the two rows of showBonus().
    constexpr int Rows = 3;
    GUI_KQ_Container::build();
    setTitle(GLocale::getLang(u"label_staff_prmanager"_s));
    const auto panel = make<GUIInfoContainer>(getContainer());
    const double h = panel->styleGUIContainer()->nHeightTitleBar + Rows * RowHeight + Margin;
    panel->setSize(getContainerWidth() - 2 * Margin, h);
    panel->move(Margin, getContainerHeight() - h - Margin);
    panel->setLocaTitle(u"label_bonusmarketing"_s);
    _bonus = bareTable(panel->getContainer(), RowHeight);
    StyleGUIDataGrid& style = *_bonus->styleGUIDataGrid();
    style.bHeaderShown = style.bHasAdditionalRowSeperatorLines = true;
    style.bIsSortable = false;
    _bonus->setSize(panel->width() - 2 * Margin, Rows * RowHeight);
    _bonus->move(Margin, Margin / 2);
    const auto add = [&](const QString& sName, double nShare, const QString& sLocaId) {
        _bonus->addColumn(sName, nShare, classOf<GUIDataGridCell_TextBold>(),
                          {.sLocaId = sLocaId,
                           .nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR,
                           .sAlign = sName == u"label" ? GUI_Enum_Alignment::LEFT : GUI_Enum_Alignment::RIGHT});
    };
    add(u"label"_s, 0.34, {});
    add(u"offer"_s, 0.22, u"label_specialoffer"_s);
    add(u"bonus"_s, 0.22, u"label_bonus"_s);
    add(u"sum"_s, 0.22, u"label_sum"_s);
    buildManager(panel->y());
    _deals->addEventListener(SponsorDeals::CHANGED, {this, &GUIClubSponsorsStaffContainer::showBonus});
    _deals->addEventListener(SponsorDeals::SELECTED, {this, &GUIClubSponsorsStaffContainer::showBonus});
    showBonus();
}

void GUIClubSponsorsStaffContainer::buildManager(double nRoomAbove)
{
    const auto manager = make<GUIEmployeeRecord>(getContainer());
    manager->setSize();
    const double y = std::round((nRoomAbove - manager->height()) / 2);
    manager->move(2 * Margin, y);
    manager->setType(GUI_Enum_Employee::EMPLOYEE_TYPE_PRMANAGER);
    const double x = manager->width() + 4 * Margin, w = getContainerWidth() - x - 2 * Margin;
    makeText(getContainer(), {x, y, w}, noteText(), u"text_sponsor_staff"_s);
    const auto button =
        makeButton(getContainer(), {.w = w}, u"label_tostaff_caps"_s, {this, &GUIClubSponsorsStaffContainer::onStaff});
    button->move(x, y + manager->height() - button->height());
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventEmployee::TYPE,
                                                        {this, &GUIClubSponsorsStaffContainer::showBonus});
}

void GUIClubSponsorsStaffContainer::showBonus()
{
    const Ref<Data_sponsor_club> deal = _deals->shown();
    _bonus->removeAllRows();
    addRow(u"label_sponsorbase"_s, deal ? deal->inc_base : 0);
    addRow(u"label_pointbonus"_s, deal ? deal->inc_league_victory : 0);
}

void GUIClubSponsorsStaffContainer::addRow(const QString& sLocaId, double nAmount)
{
    const Ref<Data_employee> employee = UtilsEmployee::getHired(GUI_Enum_Employee::EMPLOYEE_TYPE_PRMANAGER);
    const double nBonus = employee ? UtilsEmployee::getPRManagerBonus(nAmount, double(employee->v_efficiency)) : 0;
    const auto money = [](double nValue) { return Conversion::currency(nValue); };
    _bonus->addRow(
        Value::record({{u"label"_s, GLocale::getLang(sLocaId)},
                       {u"offer"_s, money(nAmount)},
                       {u"bonus"_s, CellText{.sText = u"+ "_s + money(nBonus), .nColor = UtilsColor::COLOR_TEXT_GREEN}},
                       {u"sum"_s, money(nAmount + nBonus)}}));
}

void GUIClubSponsorsStaffContainer::onStaff()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"club"_s, u"employees"_s));
}
