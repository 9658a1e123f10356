#pragma once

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
    void onMoney();
    void onBookings(const Ref<DataVect>& records);

    PanelRead _read{this};
    Ref<GUIDatagridContainer> _table;
    // That the bookings add up to.
    qint64 _nMoney = 0;
};
