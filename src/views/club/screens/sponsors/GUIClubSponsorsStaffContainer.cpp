#include "views/club/screens/sponsors/GUIClubSponsorsStaffContainer.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/container/GUIContent.h"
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
#include "views/club/screens/sponsors/GUIDataGridCell_SponsorsInfluence.h"
#include "views/club/screens/sponsors/SponsorDeals.h"

#include <QLineF>

static constexpr double Margin = 14;

void GUIClubSponsorsStaffContainer::build()
{
    GUI_KQ_Container::build();
    setTitle(GLocale::getLang(u"label_staff_prmanager"_s));
    buildBonus();
    buildManager(_bonusPanel->y());
    _deals->addEventListener(SponsorDeals::CHANGED, {this, &GUIClubSponsorsStaffContainer::onDeals});
    _deals->addEventListener(SponsorDeals::SELECTED, {this, &GUIClubSponsorsStaffContainer::showBonus});
    onDeals();
}

void GUIClubSponsorsStaffContainer::buildBonus()
{
    constexpr double Width = 420, Height = 130, FromBottom = 12, x = 10, y = 16, HeaderHeight = 24;
    constexpr int Rows = 2;
    constexpr Rgb Line = 0xC3C3C3;
    _bonusPanel = make<GUIInfoContainer>(getContainer());
    _bonusPanel->setSize(Width, Height);
    _bonusPanel->move((getContainerWidth() - Width) / 2, getContainerHeight() - Height - FromBottom, Rounded);
    _bonusPanel->setLocaTitle(u"label_bonusmarketing"_s);
    // Leaves room for the title bar, and for the margins above and below the table.
    const double w = Width - 2 * x, h = Height - 52;
    _bonus = bareTable(_bonusPanel->getContainer(), (h - HeaderHeight) / Rows);
    StyleGUIDataGrid& style = *_bonus->styleGUIDataGrid();
    style.bHeaderShown = style.bHasAdditionalRowSeperatorLines = style.bHasAdditionalCellSeperatorLines = true;
    style.bIsSortable = false;
    style.nHeaderHeight = HeaderHeight;
    style.nRowSeperatorLineStyle = {1, Line};
    for (const auto& head : {style.styleGUIDataGridHeaderCellEven, style.styleGUIDataGridHeaderCellOdd})
        head->colorGradDescrBG = {{UtilsColor::COLOR_WHITE}, {1}, {0}};
    _bonus->setSize(w, h);
    _bonus->move(x, y);
    const auto add = [&](const QString& sName, double nShare, const ClassCell& cells, const QString& sLocaId) {
        _bonus->addColumn(sName, nShare, cells,
                          {.sLocaId = sLocaId,
                           .nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR,
                           .sAlign = GUI_Enum_Alignment::RIGHT});
    };
    add(u"offer"_s, 0.5, classOf<GUIDataGridCell_SponsorsInfluence>(), u"label_specialoffer"_s);
    add(u"bonus"_s, 0.25, classOf<GUIDataGridCell_TextBold>(), u"label_bonus"_s);
    add(u"sum"_s, 0.25, classOf<GUIDataGridCell_TextBold>(), u"label_sum"_s);
    // Frames the table at the left, above and at the right. Below, its last row draws the line.
    Pen pen(ShapePool::getShape(_bonus));
    pen.lineStyle(1, Line);
    for (const QLineF& line : {QLineF(0, h, 0, 0), QLineF(0, 0, w, 0), QLineF(w, 0, w, h)})
        pen.drawLine(line.x1(), line.y1(), line.x2(), line.y2());
}

void GUIClubSponsorsStaffContainer::buildManager(double nRoomAbove)
{
    constexpr QSizeF Card = GUIEmployeeRecord::CARD, Button(120, 30);
    _managerPanel = make<GUIContent>(getContainer());
    _managerPanel->setSize(getContainerWidth(), nRoomAbove);
    _spManager = SpritePool::getSprite(_managerPanel);
    const auto manager = make<GUIEmployeeRecord>(_spManager);
    manager->setSize();
    const double y = std::round((nRoomAbove - Card.height()) / 2);
    manager->move(2 * Margin, y);
    manager->setType(GUI_Enum_Employee::EMPLOYEE_TYPE_PRMANAGER);
    const double x = Card.width() + 4 * Margin, w = getContainerWidth() - x - 2 * Margin;
    const Ref<GUIText> text = makeText(_spManager, {x, y, w}, noteText(), u"text_sponsor_staff"_s);
    text->move(Unset, y + (Card.height() - text->textHeight() - Margin - Button.height()) / 2, Rounded);
    makeButton(_spManager, {x, text->y() + text->textHeight() + Margin, Button.width(), Button.height()},
               u"label_tostaff_caps"_s, {this, &GUIClubSponsorsStaffContainer::onStaff});
    // The bonus depends on how good the manager is.
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventEmployee::TYPE,
                                                        {this, &GUIClubSponsorsStaffContainer::showBonus});
}

void GUIClubSponsorsStaffContainer::onDeals()
{
    constexpr double Circle = 30;
    const bool bHasAnswer = _deals->bHasAnswer();
    _spManager->visible(bHasAnswer);
    _bonus->bIsVisible(bHasAnswer);
    for (GUIElement* const panel : std::initializer_list<GUIElement*>{_managerPanel, _bonusPanel}) {
        if (bHasAnswer)
            panel->stopWaiting();
        else
            panel->startWaiting(Circle);
    }
    showBonus();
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
    const QString sBonus = GLocale::getLang(u"label_moneyplus"_s, Value::record({{u"money"_s, money(nBonus)}}));
    _bonus->addRow(Value::record(
        {{u"offer"_s, CellSponsorsInfluence{.sLabel = GLocale::getLang(sLocaId), .sAmount = money(nAmount)}},
         {u"bonus"_s, CellText{.sText = sBonus, .nColor = UtilsColor::COLOR_TEXT_GREEN}},
         {u"sum"_s, money(nAmount + nBonus)}}));
}

void GUIClubSponsorsStaffContainer::onStaff()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"club"_s, u"employees"_s));
}
