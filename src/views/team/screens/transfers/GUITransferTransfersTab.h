#pragma once

#include "game/news/NewMoney.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/PanelRead.h"

class DataVect;
class Data_transfer_history;
class GameDataEvent;

// Lists whom a club has bought and sold. TRANSFER_SELECTED is a GameDataEvent with the selected transfer, which has no
// footballer when he has ended his career.
class GUITransferTransfersTab : public GUIDatagridContainer {
public:
    static constexpr Literal TRANSFER_SELECTED = u"transferSelected";

    using GUIDatagridContainer::GUIDatagridContainer;

    // Whether the list is the own club's, and not that of the visited one, whose rows lead nowhere. Counts only before
    // setSize().
    bool bIsUser = true;
    // Selects the transfer with that id when the list is there, or else the first whose footballer still plays.
    std::optional<qint64> nSelected;
    // Reads the list, also a second time.
    void load();

protected:
    void init() override;
    void build() override;

private:
    void onHistory(const Ref<DataVect>& rows);
    void select(const QList<Ref<Data_transfer_history>>& transfers);
    void onRow();

    PanelRead _read{this};
    // Tells of a sale, which has no news of its own but the money that it brings.
    NewMoney _newMoney;
};
