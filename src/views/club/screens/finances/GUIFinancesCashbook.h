#pragma once

#include "game/news/NewMoney.h"
#include "look/controls/PanelRead.h"

class GUIDatagridContainer;

// The club's last bookings, one by one. Those that come while the player reads them are added.
class GUIFinancesCashbook : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void load();
    void onBookings(const Ref<DataVect>& records);

    PanelRead _read{this};
    Ref<GUIDatagridContainer> _table;
    NewMoney _newMoney;
};
