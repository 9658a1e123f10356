#pragma once

#include "core/remoteservice/PendingCall.h"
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
    void onFailure(const Ref<DataVect>& reason);

    PendingCall _call;
    Ref<GUIDatagridContainer> _table;
};
