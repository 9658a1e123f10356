#pragma once

#include "runtime/base/Callback.h"

// What changes with the club's money, such as its bookings, in one member of whoever shows it. The news of the money
// come also when it is the same:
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
