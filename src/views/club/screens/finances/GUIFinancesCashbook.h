#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/ui/elements/GUIElement.h"

class GUIDatagridContainer;

// The club's last bookings, one by one.
class GUIFinancesCashbook : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void onBookings(const Ref<DataVect>& records);

    PendingRead _call;
    Ref<GUIDatagridContainer> _table;
};
