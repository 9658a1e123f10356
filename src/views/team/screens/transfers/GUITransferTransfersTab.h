#pragma once

#include "controls/GUIDatagridContainer.h"
#include "core/remoteservice/PendingCall.h"

class DataVect;
class GameDataEvent;

// Whom a club has bought and sold. PLAYER_SELECTED is a GameDataEvent with the player of the tapped row, or none when he has ended
// his career.
class GUITransferTransfersTab : public GUIDatagridContainer {
public:
    static constexpr Literal PLAYER_SELECTED = u"playerSelected";

    using GUIDatagridContainer::GUIDatagridContainer;

    // Before setSize(): else the club that is visited, whose rows lead nowhere.
    bool bIsUser = true;

protected:
    void init() override;
    void build() override;

private:
    void onHistory(const Ref<DataVect>& rows);
    void onFailure() { stopWaiting(); }
    void onRow();

    PendingCall _call;
};
