#pragma once

#include "look/controls/PanelRead.h"

class GUIDatagridContainer;

// The club's last bookings, one by one.
class GUIFinancesCashbook : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void onBookings(const Ref<DataVect>& records);

    PanelRead _read{this};
    Ref<GUIDatagridContainer> _table;
};
