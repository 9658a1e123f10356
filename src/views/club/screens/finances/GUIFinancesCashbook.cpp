#include "views/club/screens/finances/GUIFinancesCashbook.h"

#include "core/datas/DataVect.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/gateway/FinanceGateway.h"
#include "game/records/DataFinance.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/WhiteHead.h"

void GUIFinancesCashbook::build()
{
    constexpr double Side = 2, Top = 10, Below = 12, Inner = 10, RowHeight = 30;
    _table = make<GUIDatagridContainer>(getContent());
    StyleGUIDataGrid& style = *_table->styleGUIDatagridContainer()->styleGUIDataGrid;
    style.bIsSortable = false;
    style.bHasScrollPane = true;
    style.nCellHeight = RowHeight;
    style.nRowOffset = 8;
    _table->styleGUIDatagridContainer()->dataGridPadding = {0, Inner, Inner, Inner};
    _table->setSize(_width - 2 * Side, _height - 2 * Top - Below);
    _table->move(Side, Top);
    GUIDataGrid& grid = *_table->dataGrid();
    grid.addColumn(u"icon"_s, 0.06, classOf<GUIDataGridCell_Image>(), {.sAlign = GUI_Enum_Alignment::CENTER});
    grid.addColumn(u"date"_s, 0.12, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_date"_s));
    grid.addColumn(u"time"_s, 0.12, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_time"_s));
    grid.addColumn(u"article"_s, 0.4, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_position_balance"_s));
    grid.addColumn(u"income"_s, 0.15, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_income"_s));
    grid.addColumn(u"expanse"_s, 0.15, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_expenses"_s));
    _newMoney.listen({this, &GUIFinancesCashbook::load});
    load();
}

void GUIFinancesCashbook::load()
{
    constexpr int MostBookings = 100;
    _read.start([] { return FinanceGateway::bookings(MostBookings); }, {this, &GUIFinancesCashbook::onBookings}, {},
                u"getCashbook"_s);
}

static Value rowOf(const Data_income_cashbook& booking)
{
    // The arrows have their names from the transfers, where a footballer comes or goes.
    constexpr Literal ArrowIn = u"icons/transfer_player_bought.swf", ArrowOut = u"icons/transfer_player_sold.swf";
    const bool bIsIncome = booking.type == u"income";
    const QString sAmount = Conversion::currency(double(booking.amount));
    // A booking has one info, and the variable in its text tells what that is: the name of a footballer, or the end of
    // the language key of a building or a job.
    const QString sArticle = u"label_cashbook_"_s + booking.category;
    const QString sTemplate = GLocale::getLang(sArticle, {}, GLocale::ReplaceNested, !GLocale::ReplaceVars);
    Value oNames = Value::record({{u"playername"_s, booking.info.isEmpty() ? u"-"_s : booking.info}});
    const auto nameByKey = [&](const QString& sVariable, const QString& sPrefix) {
        if (sTemplate.contains(GLocale::REPLACE_SEPARATOR + sVariable))
            oNames.set(sVariable, GLocale::getLang(sPrefix + booking.info));
    };
    nameByKey(u"buildingname"_s, u"label_"_s);
    nameByKey(u"employee_type"_s, u"label_staff_"_s);
    return Value::record(
        {{u"icon"_s, CellImage{.sUrl = bIsIncome ? ArrowIn : ArrowOut,
                               .nColor = bIsIncome ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_RED}},
         {u"date"_s, Conversion::stampToDateString(booking.stamp)},
         {u"time"_s, Conversion::stampToTimeString(booking.stamp)},
         {u"article"_s, GLocale::getLang(sArticle, oNames)},
         {u"income"_s, bIsIncome ? sAmount : u"-"_s},
         {u"expanse"_s, bIsIncome ? u"-"_s : sAmount}});
}

void GUIFinancesCashbook::onBookings(const Ref<DataVect>& records)
{
    refill(_table->dataGrid(), [&] {
        for (const auto& booking : records->getElements<Data_income_cashbook>())
            _table->dataGrid()->addRow(rowOf(*booking));
    });
    if (_table->dataGrid()->getNumOfRows() == 0)
        _read.showEmpty();
}
