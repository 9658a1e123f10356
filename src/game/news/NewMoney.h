#pragma once

#include "runtime/base/Callback.h"

// Calls back when the club has another amount of money, for what changes with it, such as the bookings. The news of the
// money alone do not say so: they also come with the same amount. The screen has it as a member:
//
//     _newMoney.listen({this, &GUIFinancesCashbook::load});
class NewMoney {
public:
    void listen(const Callback<>& onNewMoney);

private:
    // The listener, which ends with this member.
    const Ref<Object> _listener = make<Object>();
    qint64 _nMoney = 0;
};
