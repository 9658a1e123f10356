#pragma once

#include "game/news/NewMoney.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/PanelRead.h"

class DataVect;
class Data_transfer_history;
class GameDataEvent;

// Whom a club has bought and sold. TRANSFER_SELECTED is a GameDataEvent with the selected transfer, which has no player
// when he has ended his career.
class GUITransferTransfersTab : public GUIDatagridContainer {
public:
    static constexpr Literal TRANSFER_SELECTED = u"transferSelected";

    using GUIDatagridContainer::GUIDatagridContainer;

    // Before setSize(): else the club that is visited, whose rows lead nowhere.
    bool bIsUser = true;
    // Selects the transfer with that id when the list is there, or else the first whose player still plays.
    std::optional<qint64> nSelected;
    // Again, as things stand now.
    void load();

protected:
    void init() override;
    void build() override;

private:
    void onHistory(const Ref<DataVect>& rows);
    void select(const QList<Ref<Data_transfer_history>>& transfers);
    void onRow();

    PanelRead _read{this};
    // From whom the club has sold.
    NewMoney _newMoney;
};
