#pragma once

#include "game/news/NewMoney.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/PanelRead.h"

class DataVect;
class Data_transfer_history;
class GameDataEvent;

// Lists whom a club has bought and sold. TRANSFER_SELECTED is a GameDataEvent with the selected transfer. If the
// footballer has ended his career, the transfer has no v_player.
class GUITransferTransfersTab : public GUIDatagridContainer {
public:
    static constexpr Literal TRANSFER_SELECTED = u"transferSelected";

    using GUIDatagridContainer::GUIDatagridContainer;

    // Whether the list is the own club's. In that of a visited club no row can be selected. Counts only before
    // setSize().
    bool bIsUser = true;
    // The id of the transfer that is selected once the list is there. If the list lacks it, that is the first one whose
    // footballer still plays.
    std::optional<qint64> nWantedTransfer;
    // Whether that transfer is only marked, and not told by TRANSFER_SELECTED.
    bool bOnlyMarks = false;
    // Reads the list, also a second time.
    void load();

protected:
    void init() override;
    void build() override;

private:
    void onTransfers(const Ref<DataVect>& rows);
    void selectWanted(const QList<Ref<Data_transfer_history>>& transfers);
    void onRowSelected();

    PanelRead _read{this};
    // Tells of a sale: the only news of it is the money that it brings.
    NewMoney _newMoney;
};
