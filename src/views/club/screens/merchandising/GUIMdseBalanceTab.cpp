#include "views/club/screens/merchandising/GUIMdseBalanceTab.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/gateway/MerchandisingGateway.h"
#include "game/rules/ServerDay.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/WhiteHead.h"
#include "views/club/screens/merchandising/GUIMdseContextPanel.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"
#include "views/club/screens/merchandising/MdseFigures.h"

// The numbers of days that the player can choose.
static constexpr int DayNumbers[] = {7, 14, 28};

void GUIMdseBalanceTab::build()
{
    constexpr double Header = 28, Stepper = 200, Gap = 8, RowHeight = 26;
    _txtProduct = makeText(getContent(), {0, 0, _width - Stepper - Gap, Header}, greyBoldText());
    _stpDays = make<GUI_KQ_TextStepper>(getContent());
    _stpDays->name(u"depth"_s);
    _stpDays->setSize(Stepper, Header);
    _stpDays->move(_width - Stepper, 0);
    QStringList labels;
    for (int nDays : DayNumbers)
        labels.append(GLocale::getLang(u"label_daysduration"_s, Value::record({{u"days"_s, nDays}})));
    _stpDays->addItems(labels);
    _stpDays->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMdseBalanceTab::refresh});

    _table = make<GUIDatagridContainer>(getContent());
    StyleGUIDataGrid& style = *_table->styleGUIDatagridContainer()->styleGUIDataGrid;
    style.bIsSortable = false;
    style.bHasScrollPane = true;
    style.nCellHeight = RowHeight;
    _table->setSize(_width, _height - Header - Gap);
    _table->move(0, Header + Gap);
    GUIDataGrid& grid = *_table->dataGrid();
    grid.addColumn(u"date"_s, 0.2, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_date"_s));
    grid.addColumn(u"produced"_s, 0.2, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_mdse_produced"_s));
    grid.addColumn(u"sold"_s, 0.2, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_mdse_sold"_s));
    grid.addColumn(u"revenue"_s, 0.2, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_mdse_revenue"_s));
    grid.addColumn(u"profit"_s, 0.2, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_mdse_profit"_s));
    _read.panel(_table);
}

void GUIMdseBalanceTab::refresh()
{
    const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    const MdseProduct product = handler.product(handler.nSelected());
    _txtProduct->setText(product.type ? mdseProductName(product.sName) : GLocale::getLang(u"label_mdse_all"_s));
    const int nDays = DayNumbers[std::max(0, _stpDays->getSelectedIndex())];
    const qint64 nProduct = handler.nSelected();
    // For another product or another number of days the list begins at its top again.
    if (const std::pair wanted(nDays, nProduct); std::exchange(_shown, wanted) != wanted)
        _table->dataGrid()->removeAllRows();
    _read.start([=] { return MerchandisingGateway::balance(nDays, nProduct); }, {this, &GUIMdseBalanceTab::onData});
}

// Fills the table: first the sum of all days, then the days, the newest one first.
void GUIMdseBalanceTab::onData(const Ref<DataVect>& records)
{
    // The gateway was asked for the chosen product only, so everything in its answer counts.
    constexpr qint64 AllProducts = 0;
    const QList<MdseDay> days = mdseDays(*records, u"products_balance"_s, AllProducts);
    refill(_table->dataGrid(), [&] { addDays(days); });
    if (days.isEmpty())
        _read.showEmpty();
}

void GUIMdseBalanceTab::addDays(const QList<MdseDay>& days)
{
    if (days.isEmpty())
        return;
    const auto add = [&](const QString& sDate, const MdseDay& day) {
        _table->dataGrid()->addRow(Value::record({{u"date"_s, sDate},
                                                  {u"produced"_s, Conversion::number(double(day.nProduced))},
                                                  {u"sold"_s, Conversion::number(double(day.nSold))},
                                                  {u"revenue"_s, Conversion::currency(day.nRevenue)},
                                                  {u"profit"_s, Conversion::currency(day.nProfit)}}));
    };
    MdseDay all;
    for (const MdseDay& day : days) {
        all.nProduced += day.nProduced;
        all.nSold += day.nSold;
        all.nRevenue += day.nRevenue;
        all.nProfit += day.nProfit;
    }
    add(GLocale::getLang(u"label_sum"_s), all);
    for (qsizetype i = days.size(); i-- > 0;)
        add(ServerDay::text(days[i].nStamp), days[i]);
}
