#include "frame/shop/GUIWindowPurchaseHistory.h"

#include "core/datas/DataVect.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "game/gateway/ShopGateway.h"
#include "game/records/DataShop.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/WhiteHead.h"

namespace {

constexpr double Margin = 24;
constexpr int VisibleRows = 14;

} // namespace

void GUIWindowPurchaseHistory::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
    _width = 664;
    _height = 518;
}

void GUIWindowPurchaseHistory::build()
{
    GUI_KQ_Window::build();
    setLocaTitle(u"label_orders_caps"_s);
    buildTable();
    buildNote();
    constexpr double Circle = 60;
    _read.panel(_table);
    _table->startWaiting(Circle);
    _read.start(&ShopGateway::purchases, {this, &GUIWindowPurchaseHistory::onOrders}, {}, u"purchaseHistory"_s);
}

void GUIWindowPurchaseHistory::buildNote()
{
    constexpr double Icon = 14, Gap = 8, Inset = 10, Below = 12;
    const Ref<GUI_KQ_DataGrid>& rows = _table->dataGrid();
    const double y = _table->y() + rows->y() + rows->height() + Below, nRight = _table->x() + _table->width() - Inset;
    const auto note = makeText(getContainer(), {Margin, y, nRight - Margin}, greyText().small().right(), u"text_vat"_s);
    const auto icon = make<GUIImage>(getContainer());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(UtilsColor::COLOR_GRAY_DARK);
    icon->setSize(Icon, Icon);
    icon->move(nRight - note->textWidth() - Gap - Icon, y + (note->textHeight() - Icon) / 2, Rounded);
    icon->loadImage(u"icons/info.swf"_s);
}

void GUIWindowPurchaseHistory::buildTable()
{
    // The columns with longer texts get a little more than a sixth of the width, and those with short ones less.
    constexpr double Sixth = 1.0 / 6, More = 0.05, Width = 612, EdgeLines = 3;
    _table = make<GUIDatagridContainer>(getContainer());
    StyleGUIDataGrid& style = *_table->styleGUIDatagridContainer()->styleGUIDataGrid;
    style.bIsSortable = false;
    style.bHasScrollPane = true;
    const double h = getContainerHeight() - 2 * Margin;
    // The table ends after its last row; the room below it is for the note.
    _table->styleGUIDatagridContainer()->dataGridPadding.nB =
        h - VisibleRows * style.nCellHeight - style.nHeaderHeight - style.nRowOffset - EdgeLines;
    _table->setSize(Width, h);
    _table->move((getContainerWidth() - Width) / 2, Margin);
    GUIDataGrid& grid = *_table->dataGrid();
    grid.addColumn(u"date"_s, Sixth + More, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_date_order"_s));
    grid.addColumn(u"paymentMethod"_s, Sixth + More, classOf<GUIDataGridCell_Text>(),
                   whiteHead(u"label_paymentmethod"_s));
    grid.addColumn(u"booking"_s, Sixth, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_booking"_s));
    grid.addColumn(u"provider"_s, Sixth, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_provider"_s));
    grid.addColumn(u"amount"_s, Sixth - More, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_amount"_s));
    grid.addColumn(u"price"_s, Sixth - More, classOf<GUIDataGridCell_Text>(), whiteHead(u"label_price"_s));
    fillUp();
}

// Adds empty rows, so that the table's lines go on to the end of the page.
void GUIWindowPurchaseHistory::fillUp()
{
    while (_table->dataGrid()->getNumOfRows() < VisibleRows)
        _table->dataGrid()->addRow(Value::record());
}

void GUIWindowPurchaseHistory::onOrders(const Ref<DataVect>& records)
{
    if (const Ref<Data_v_stars_shop_maintenance> maintenance = records->getElement<Data_v_stars_shop_maintenance>()) {
        _read.showEmpty(u"text_shopmaintenance"_s);
        return _onMaintenance(maintenance);
    }
    const QList<Ref<Data_v_shop_orderings>> orders = records->getElements<Data_v_shop_orderings>();
    if (orders.isEmpty())
        return _read.showEmpty();
    _table->dataGrid()->removeAllRows();
    // The gateway sends the amount as a text. It is turned into a number, to be written like all others.
    for (const Ref<Data_v_shop_orderings>& order : orders)
        _table->dataGrid()->addRow(Value::record({{u"date"_s, order->date},
                                                  {u"paymentMethod"_s, order->payment},
                                                  {u"booking"_s, order->booking},
                                                  {u"provider"_s, order->provider},
                                                  {u"amount"_s, Conversion::number(Value(order->amount).toNumber())},
                                                  {u"price"_s, order->priceFormatted}}));
    fillUp();
}
