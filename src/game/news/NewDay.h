#pragma once

#include "runtime/base/Callback.h"

// What is read for a day, such as offers or balance sheets, in one member of whoever shows it. At midnight the club
// pays its wages, and the news of its money tell of it:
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
