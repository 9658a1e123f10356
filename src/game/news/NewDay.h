#pragma once

#include "runtime/base/Callback.h"

// Calls back when a new day has begun, for what is read for a day, such as offers or balance sheets. The screen has it
// as a member:
//
//     _newDay.listen({this, &BankController::load});
class NewDay {
public:
    // Calls back at each new day from now on.
    void listen(const Callback<>& onNewDay);

private:
    // The listener, which ends with this member.
    const Ref<Object> _listener = make<Object>();
    qint64 _nDay = 0;
};
