#pragma once

#include "look/controls/PanelRead.h"

class GUITransferPlayerList;
class TransferMarket;

// Lists the auctions in which the club has bid, and those that it only watches.
class GUITransferObserveTab : public GUIElement {
public:
    // With bExpanded the list has the whole width of the screen. Otherwise a footballer's profile stands beside it.
    GUITransferObserveTab(Sprite* spParent, const Ref<TransferMarket>& market, bool bExpanded);

protected:
    void build() override;

private:
    void load();
    void onWatchlist();

    const Ref<TransferMarket> _market;
    const bool _bExpanded;
    Ref<GUITransferPlayerList> _list;
    PanelRead _read{this};
};
