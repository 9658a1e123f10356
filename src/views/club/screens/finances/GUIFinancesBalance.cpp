#include "views/club/screens/finances/GUIFinancesBalance.h"

#include "core/events/ElementEvent.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataFinance.h"
#include "look/controls/GUIAccordion.h"
#include "views/club/screens/finances/GUIBankBalanceSelector.h"
#include "views/club/screens/finances/GUIScreenFinances.h"

namespace {

QString money(qint64 nAmount) { return Conversion::currency(double(nAmount)); }

// An amount of the sheet; std::nullopt leaves its cell empty.
using Amount = std::optional<qint64>;

struct Row {
    Literal sLocaId;
    Amount nIncome;
    Amount nExpense;
};

struct Section {
    Literal sLocaId;
    qint64 nIncome;
    qint64 nExpense;
    QList<Row> rows;
};

// Returns the sections of a sheet. Together they are all that has changed the balance. The fees for being in debt
// (row.debit) are part of their section's sum, but have no row.
QList<Section> sectionsOf(const Data_income& row)
{
    return {{u"label_player_caps",
             row.players_sold + row.v_reserved_back,
             row.wages_players + row.players_bought + row.reserved + row.youth,
             {{u"label_salarys", {}, row.wages_players},
              {u"label_transfers", row.players_sold, row.players_bought},
              {u"label_reserved_transfer", row.v_reserved_back, row.reserved},
              {u"label_youthwork", {}, row.youth}}},
            {u"label_building_caps",
             row.merchandise_income + row.visitors + row.foodservice + row.building_construction_income,
             row.merchandise + row.building_construction + row.building,
             {{u"label_maintenance", {}, row.building},
              {u"label_new_construction", row.building_construction_income, row.building_construction},
              {u"label_merchandising", row.merchandise_income, row.merchandise},
              {u"label_buildingcategory_foodservice", row.foodservice, {}},
              {u"label_stadium_income", row.visitors, {}}}},
            {u"label_staff_caps",
             0,
             row.wages_employees + row.employee_training + row.job_ad,
             {{u"label_salarys", {}, row.wages_employees},
              {u"label_employee_training", {}, row.employee_training},
              {u"label_staffpaper", {}, row.job_ad}}},
            {u"label_misc_caps",
             row.sponsors + row.bank_income + row.bank_interest_income + row.misc_income,
             qint64(row.debit + row.bank) + row.bank_interest + row.misc,
             {{u"label_sponsors", row.sponsors, {}},
              {u"label_invest_credit", row.bank_income, row.bank},
              {u"label_yield", row.bank_interest_income, {}},
              {u"label_interest", {}, row.bank_interest},
              {u"label_misc2", row.misc_income, row.misc}}}};
}

} // namespace

void GUIFinancesBalance::build()
{
    constexpr double Top = 10, Below = 12, Side = 2, Gap = 16;
    _selector = make<GUIBankBalanceSelector>(getContent());
    _selector->setSize(GUIBankBalanceSelector::WIDTH, _height - 2 * Top);
    _selector->move(Side, Top);
    _selector->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFinancesBalance::showSheet});
    _selector->addEventListener(ElementEvent::UPDATE_EVENT, {this, &GUIFinancesBalance::refillSheet});
    const double x = _selector->x() + _selector->width() + Gap;
    _accordion = make<GUIAccordion>(getContent());
    _accordion->styleGUIInfoContainer()->dropShadowFilter = GUIScreenFinances::DROP_SHADOW;
    _accordion->setSize(_width - x - Side, _height - 2 * Top - Below);
    _accordion->move(x, Top);
    _accordion->setColumns({{u"label_position_balance"_s, GUI_Enum_Alignment::LEFT, 0.4},
                            {u"label_income"_s, GUI_Enum_Alignment::RIGHT, 0.3},
                            {u"label_expenses"_s, GUI_Enum_Alignment::RIGHT, 0.3}});
    // Reads the weeks. showSheet() is called once they are there.
    _selector->setTabIndex(GUIBalanceSelectorContent::Weeks);
}

void GUIFinancesBalance::showSheet()
{
    _accordion->removeRows();
    addRows();
}

void GUIFinancesBalance::refillSheet() { _accordion->refill({this, &GUIFinancesBalance::addRows}); }

void GUIFinancesBalance::addRows()
{
    const auto cell = [](const Amount& nAmount) { return nAmount ? money(*nAmount) : QString(); };
    const auto text = [](const QString& sKey) { return GLocale::getLang(sKey); };
    qint64 nIncome = 0, nExpenses = 0;
    for (const Section& section : sectionsOf(*_selector->row())) {
        QList<QStringList> rows;
        for (const Row& row : section.rows)
            rows.append({text(row.sLocaId), cell(row.nIncome), cell(row.nExpense)});
        _accordion->addSection({text(section.sLocaId), money(section.nIncome), money(section.nExpense)}, rows);
        nIncome += section.nIncome;
        nExpenses += section.nExpense;
    }
    constexpr bool Plain = false, Highlighted = true;
    const qint64 nBalance = nIncome - nExpenses;
    _accordion->addBalance({text(u"label_totalincome_caps"_s), money(nIncome), {}}, Plain);
    _accordion->addBalance({text(u"label_totalexpenses_caps"_s), {}, money(nExpenses)}, Plain);
    // A loss stands in the column of the expenses.
    _accordion->addBalance({text(u"label_saldo_caps"_s), nBalance >= 0 ? money(nBalance) : QString(),
                            nBalance >= 0 ? QString() : money(nBalance)},
                           Highlighted);
}
