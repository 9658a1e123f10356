#include "views/team/screens/transfers/GUITransferTransfersTab.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "game/gateway/TransferGateway.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTransfer.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/controls/WhiteHead.h"
#include "views/team/screens/transfers/GUITransferCells.h"

static constexpr double RowHeight = 30;

void GUITransferTransfersTab::init()
{
    GUIDatagridContainer::init();
    styleGUIDatagridContainer()->styleGUIDataGrid->nCellHeight = RowHeight;
}

void GUITransferTransfersTab::build()
{
    styleGUIDatagridContainer()->styleGUIDataGrid->bIsSelectable = bIsUser;
    GUIDatagridContainer::build();
    const auto column = [&](const QString& sName, double nWidth, const ClassCell& classCell, const QString& sLocaId,
                            SortType nSortType) {
        dataGrid()->addColumn(sName, nWidth, classCell, whiteHead(sLocaId, GUI_Enum_Alignment::CENTER, nSortType));
    };
    column(u"date"_s, 0.225, classOf<GUIDataGridCell_TransferDate>(), u"label_date"_s, SortType::AsNumber);
    column(u"name"_s, 0.275, classOf<GUIDataGridCell_TextBold>(), u"label_name"_s, SortType::AsText);
    column(u"age"_s, 0.1, classOf<GUIDataGridCell_TextBold>(), u"label_age"_s, SortType::AsNumber);
    column(u"price"_s, 0.2, classOf<GUIDataGridCell_CurrencyBold>(), u"label_price"_s, SortType::AsNumber);
    column(u"value"_s, 0.2, classOf<GUIDataGridCell_CurrencyBold>(), u"label_salesvalue_short"_s, SortType::AsNumber);
    if (bIsUser) {
        dataGrid()->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITransferTransfersTab::onRowSelected});
        _newMoney.listen({this, &GUITransferTransfersTab::load});
    }
    load();
}

void GUITransferTransfersTab::load()
{
    constexpr int Limit = 50;
    const Ref<Data_club> club = bIsUser ? DataStorage::dataClub() : DataStorageOpponent::dataClub();
    if (!club)
        return _read.showEmpty();
    _read.start([=] { return TransferGateway::history(*club, Limit); }, {this, &GUITransferTransfersTab::onTransfers});
}

static Value rowOf(const Ref<Data_transfer_history>& transfer)
{
    constexpr Rgb StillPlays = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR, Retired = UtilsColor::COLOR_TEXT_LIGHTGREY;
    const Rgb nColor = transfer->v_player ? StillPlays : Retired;
    const auto text = [&](const QString& sText) { return CellText{.sText = sText, .nColor = nColor}; };
    const auto amount = [&](double nAmount) { return CellMoney{.nAmount = nAmount, .nColor = nColor}; };
    // The sales value or, for a footballer whom the club has bought, the market value.
    const double nValue = transfer->status == u"sold" ? transfer->sv.toDouble() : double(transfer->mv);
    return Value::record(
        {{u"date"_s, CellTransferDate{.nStamp = transfer->stamp, .sStatus = transfer->status, .nColor = nColor}},
         {u"name"_s, text(transfer->firstname + u' ' + transfer->surname)},
         {u"age"_s, text(QString::number(transfer->age))},
         {u"price"_s, amount(double(transfer->price))},
         {u"value"_s, amount(nValue)},
         {u"data"_s, transfer}});
}

void GUITransferTransfersTab::onTransfers(const Ref<DataVect>& rows)
{
    const QList<Ref<Data_transfer_history>> transfers = rows->getElements<Data_transfer_history>();
    // If the player has chosen a transfer already, that one stays on view.
    const bool bHasChosen = dataGrid()->getSelectedRow();
    refill(dataGrid(), [&] {
        for (const Ref<Data_transfer_history>& transfer : transfers)
            // Below the last row there is a line.
            dataGrid()->addRow(rowOf(transfer), transfer == transfers.last());
    });
    if (transfers.isEmpty())
        return _read.showEmpty();
    if (!bHasChosen && nWantedTransfer)
        selectWanted(transfers);
}

void GUITransferTransfersTab::selectWanted(const QList<Ref<Data_transfer_history>>& transfers)
{
    auto chosen = std::ranges::find(transfers, *nWantedTransfer, &Data_transfer_history::transfer_history_id);
    // If the wanted transfer is not in the list, chooses the first one whose footballer still plays, since a retired
    // one can't be shown.
    if (chosen == transfers.end())
        chosen = std::ranges::find_if(
            transfers, [](const Ref<Data_transfer_history>& transfer) { return bool(transfer->v_player); });
    const int nRow = chosen == transfers.end() ? 0 : int(chosen - transfers.begin());
    dataGrid()->selectRow(nRow);
    const Ref<GUIBlittedScrollPane>& pane = dataGrid()->scrollPaneY();
    // Scrolls the row to the middle. The offset is 0 at the top of the list, and negative further down.
    pane->scrollVertically(std::min(0.0, pane->getVisibleHeight() / 2 - (nRow + 0.5) * RowHeight));
    if (!bOnlyMarks)
        onRowSelected();
}

void GUITransferTransfersTab::onRowSelected()
{
    if (const GUIDataGridRow* row = dataGrid()->getSelectedRow())
        dispatchEvent(GameDataEvent(TRANSFER_SELECTED, row->data()));
}
